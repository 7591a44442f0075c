import { apiScheduleOrderCreateCardOrder, type CardOrderType } from '@/common/api/ScheduleOrder'
import type { Loose } from '@/common/api/records'
import { usePayment } from '@/common/payment/usePayment'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'

interface Wanted {
  order_type: (typeof CardOrderType)['card' | 'activity']
  activity_id: Loose
  card_item_id: Loose
}

/** Sells membership cards, one or several together, and ends on the orders of cards. A failure leaves the buyer where he is. */
export function useCardSale() {
  const page = usePage()
  const user = userStore()
  /** As it stood when the buyer confirmed it: the page may load anew below the sheet that asks how to pay. */
  let wanted: Wanted

  const url = '/pages/schedulePackage/MyOrderListPage/MyCardOrdersPage'
  const showOrders = () => page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo' }))

  const payment = usePayment({
    create: (pay_type) =>
      apiScheduleOrderCreateCardOrder({
        ...wanted,
        share_id: storage.get('share_id') ?? '',
        pay_type,
        isgzh: 0,
      }),
    settled: showOrders,
    paid: showOrders,
    failed: () => showModal({ content: '支付失败' }),
  })

  function open(confirmed: Wanted) {
    wanted = confirmed
    return user.isLogin ? payment.open() : goLogin()
  }

  return { open, sheet: payment.sheet }
}
