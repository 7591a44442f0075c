import { CardOrderType } from '@/common/api/ScheduleOrder'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment, type Sale } from '@/common/payment/usePayment'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { orderCards, type WantedCards } from './orderCards'

/**
 * Sells one or several membership cards, then opens the list of card orders. After a failed payment, the user stays on the page.
 */
export function useCardSale({ concerns, reload }: Required<Pick<Sale, 'concerns' | 'reload'>>) {
  const page = usePage()
  const user = userStore()
  /** What the buyer has confirmed. The page may reload while the payment sheet is open, and that must not change the order. */
  let wanted: WantedCards

  const showList = (name: 'MyCardOrdersPage' | 'MyActivityOrdersPage') =>
    page.ifOnTop(() => goPageWithLogin({ url: `/pages/schedulePackage/MyOrderListPage/${name}`, type: 'redirectTo' }))
  // This is intended: a group of cards leads there, too, although its order is only in `MyActivityOrdersPage`.
  const showOrders = () => showList('MyCardOrdersPage')

  const payment = usePayment({
    kind: 'schoolOrder',
    subject: () => ({ activity: wanted.activity_id, cardItem: wanted.card_item_id }),
    concerns,
    create: (payType) => orderCards(wanted, payType),
    reload,
    // The user looks there whether they have paid. If the order weren't in the list, they would pay again.
    unconfirmed: () =>
      showList(wanted.order_type === CardOrderType.activity ? 'MyActivityOrdersPage' : 'MyCardOrdersPage'),
    paidAtOnce: showOrders,
    paid: showOrders,
    failed: () => showModal({ content: paymentFailedMessage }),
  })

  function open(confirmed: WantedCards) {
    wanted = confirmed
    return user.isLogin ? payment.open() : goLogin()
  }

  return { open, sheet: payment.sheet }
}
