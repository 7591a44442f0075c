import { ref } from 'vue'
import type { Loose, PayType } from '@/common/api/records'
import { apiScheduleCourseCreateOrder, type SittingQuery } from '@/common/api/ScheduleCourse'
import { apiScheduleOrderCancleOrder } from '@/common/api/ScheduleOrder'
import { usePayment } from '@/common/payment/usePayment'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { PagePath } from '@/routes'
import { admitsOne, requestFor } from './bookingRequest'
import { useQuote } from './useQuote'

/** A booking from the learner's choices to its payment. */
export function useBooking(sitting: SittingQuery) {
  const page = usePage()
  const quote = useQuote(sitting)
  const start = ref<string>()
  const notes = ref('')
  const isAgreed = ref(false)

  /** What he has seen when he ordered. The page may load anew below the sheet that asks how to pay. */
  let seen = ''
  /** The sheet's latest word, which also goes along with a card. */
  let payType: PayType = 'ali'

  async function create(chosen: PayType) {
    payType = chosen
    await quote.confirm(seen)
    const choices = {
      seats: quote.seats.value,
      cardId: quote.cardId.value,
      start: start.value,
      notes: notes.value,
      payType,
      shareId: storage.get('share_id') ?? '',
    }
    return apiScheduleCourseCreateOrder(requestFor(sitting, quote.preview.data.value!, choices))
  }

  const leadOn = (url: PagePath, params?: PageParams) =>
    page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo', params }))
  const showSuccess = () => leadOn('/pages/schedulePackage/createOrderPage/paySuccessPage')
  // the list's tabs are counted by the classes' types
  const showOrders = (status = quote.preview.data.value!.class_type) =>
    leadOn('/pages/schedulePackage/MyOrderListPage/MyOrderListPage', { status })

  /** An order got no answer. It may be there, so the button leads to the orders from now on. */
  let mayBeOrdered = false

  /** Gives the seats back. Where that fails the learner can do it himself among his orders. */
  async function cancel(order_id: Loose) {
    const isCancelled = await apiScheduleOrderCancleOrder({ order_id }).then(
      () => true,
      (failure) => void reportError(failure),
    )
    await new Promise((resolve) => setTimeout(resolve, 1500))
    return isCancelled
  }

  const payment = usePayment({
    create,
    reload: () => (mayBeOrdered = true),
    settled: showSuccess,
    paid: showSuccess,
    async failed({ order_id }) {
      await showModal({ content: '支付失败' })
      const isCancelled = await masked(cancel(order_id), { message: '正在取消订单', delay: 0 })
      await showOrders(isCancelled ? 0 : undefined)
    },
  })

  function submit() {
    if (mayBeOrdered) return showOrders()
    if (!isAgreed.value) return showModal({ content: '请阅读并勾选服务协议' })
    seen = quote.deal()
    const card = quote.card.value
    if (!card) return payment.open()
    if (admitsOne(card) && quote.seats.value > 1) return showModal({ content: '期限卡支付每节课仅可预约1人' })
    return payment.pay(payType)
  }

  return { quote, start, notes, isAgreed, submit, paymentSheet: payment.sheet }
}
