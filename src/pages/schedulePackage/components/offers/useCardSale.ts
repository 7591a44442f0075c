import { usePayment } from '@/common/payment/usePayment'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { orderCards, type WantedCards } from './orderCards'

/** Sells membership cards, one or several together, and ends on the orders of cards. A failure leaves the buyer where he is. */
export function useCardSale(reload: () => unknown) {
  const page = usePage()
  const user = userStore()
  /** As it stood when the buyer confirmed it: the page may load anew below the sheet that asks how to pay. */
  let wanted: WantedCards

  const url = '/pages/schedulePackage/MyOrderListPage/MyCardOrdersPage'
  const showOrders = () => page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo' }))

  const payment = usePayment({
    create: (payType) => orderCards(wanted, payType),
    reload,
    settled: showOrders,
    paid: showOrders,
    failed: () => showModal({ content: '支付失败' }),
  })

  function open(confirmed: WantedCards) {
    wanted = confirmed
    return user.isLogin ? payment.open() : goLogin()
  }

  return { open, sheet: payment.sheet }
}
