import { ref } from 'vue'
import type { Loose, PayType } from '@/common/api/records'
import { apiScheduleCourseCreateOrder, type BookingTarget } from '@/common/api/ScheduleCourse'
import { apiScheduleOrderCancleOrder } from '@/common/api/ScheduleOrder'
import { useSchoolPayment } from '@/common/order/useOrderPayment'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { PagePath } from '@/routes'
import { allowsOneSeat, requestFor } from './bookingRequest'
import { useQuote } from './useQuote'

/** Books a class: holds the learner's choices, creates the order and pays it. */
export function useBooking(target: BookingTarget) {
  const page = usePage()
  const quote = useQuote(target)
  const start = ref<string>()
  const notes = ref('')
  const isAgreed = ref(false)

  /** The price that the learner saw when they ordered. The page may reload while the payment sheet is open. */
  let seen = ''
  /** The last choice in the payment sheet. An order that is paid with a card sends it, too. */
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
    return apiScheduleCourseCreateOrder(requestFor(target, quote.preview.data.value!, choices))
  }

  const replacePage = (url: PagePath, params?: PageParams) =>
    page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo', params }))
  const showSuccess = () => replacePage('/pages/schedulePackage/createOrderPage/paySuccessPage')
  // The tabs of that list are in the order of the codes of `ClassType`.
  const showOrders = (status = quote.preview.data.value!.class_type) =>
    replacePage('/pages/schedulePackage/MyOrderListPage/MyOrderListPage', { status })

  /** The server's answer to an order was lost. The order may exist, so from now on the button opens the list of orders. */
  let mayBeOrdered = false

  /** Cancels the order, so that its seats are free again. If that fails, the learner can cancel it in the list of orders. */
  async function cancel(order_id: Loose) {
    const isCancelled = await apiScheduleOrderCancleOrder({ order_id }).then(
      () => true,
      (failure) => void reportError(failure),
    )
    await new Promise((resolve) => setTimeout(resolve, 1500))
    return isCancelled
  }

  const payment = useSchoolPayment({
    create,
    reload: () => (mayBeOrdered = true),
    paidAtOnce: showSuccess,
    paid: showSuccess,
    unconfirmed: () => showOrders(),
    async failed({ order_id }) {
      await showModal({ content: '支付失败' })
      const isCancelled = await masked(cancel(order_id), { message: '正在取消订单', delay: 0 })
      await showOrders(isCancelled ? 0 : undefined)
    },
  })

  function submit() {
    if (mayBeOrdered) return showOrders()
    if (!isAgreed.value) return showModal({ content: '请阅读并勾选服务协议' })
    seen = quote.termsText()
    const card = quote.card.value
    if (!card) return payment.open()
    if (allowsOneSeat(card) && quote.seats.value > 1) return showModal({ content: '期限卡支付每节课仅可预约1人' })
    return payment.pay(payType)
  }

  return { quote, start, notes, isAgreed, submit, paymentSheet: payment.sheet }
}
