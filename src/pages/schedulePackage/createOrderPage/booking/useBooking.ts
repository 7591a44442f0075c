import { ref } from 'vue'
import type { Loose, PayType } from '@/common/api/records'
import { apiScheduleCourseCreateOrder, type BookingTarget } from '@/common/api/ScheduleCourse'
import { apiScheduleOrderCancleOrder } from '@/common/api/ScheduleOrder'
import { useRemark } from '@/common/order/useRemark'
import { useSingleOrder } from '@/common/order/useSingleOrder'
import { awaitConfirmation } from '@/common/payment/awaitConfirmation'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import type { PageLink } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { showTopPageAgain } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { allowsOneSeat, requestFor } from './bookingRequest'
import { useQuote } from './useQuote'

/** Books a class: holds the learner's choices, creates the order and pays it. */
export function useBooking(target: BookingTarget) {
  const quote = useQuote(target)
  const start = ref<string>()
  const isAgreed = ref(false)

  /** The price that the learner saw when they ordered. The page may reload while the payment sheet is open. */
  let seen = ''
  /** The last choice in the payment sheet. An order that is paid with a card sends it, too. */
  let payType: PayType = 'ali'

  // The tabs of this list are in the order of the codes of `ClassType`.
  const orderList = (status = quote.preview.data.value!.class_type): PageLink => ({
    url: '/pages/schedulePackage/MyOrderListPage/MyOrderListPage',
    params: { status },
  })
  const { isOrdered, create, openNext } = useSingleOrder({
    list: orderList,
    detail: (id) => ({ url: '/pages/schedulePackage/MyOrderDetailPage/MyOrderDetailPage', params: { id } }),
  })
  const notes = useRemark(`class ${target.id} ${target.date}`, isOrdered)
  /**
   * Opens the list of bookings. The phone may report the payment so late that the learner is on another page by then. That page loads
   * again, because it may still call the booking unpaid.
   */
  const showOrders = (status?: Loose) => openNext(orderList(status)) ?? showTopPageAgain()
  const showSuccess = () => openNext({ ...orderList(), url: '/pages/schedulePackage/createOrderPage/paySuccessPage' })

  async function book(chosen: PayType) {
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
    const sent = requestFor(target, quote.preview.data.value!, choices)
    return create(() => apiScheduleCourseCreateOrder(sent))
  }

  /** Cancels the order, so that its seats are free again. If that fails, the learner can cancel it in the list of orders. */
  async function cancel(order_id: Loose) {
    const isCancelled = await apiScheduleOrderCancleOrder({ order_id }).then(
      () => true,
      (failure) => void reportError(failure),
    )
    await new Promise((resolve) => setTimeout(resolve, 1500))
    return isCancelled
  }

  const payment = usePayment({
    kind: 'schoolOrder',
    subject: () => ({ class: target.id, date: target.date }),
    create: book,
    paidAtOnce: showSuccess,
    paid: showSuccess,
    unconfirmed: () => showOrders(),
    async failed({ order_id }) {
      await showModal({ content: paymentFailedMessage })
      // The money may have been taken all the same. If the order were cancelled now, the learner would have paid for nothing.
      if (await awaitConfirmation(payment.hasArrived, 3000)) return showOrders()
      const isCancelled = await masked(cancel(order_id), { message: '正在取消订单', delay: 0 })
      await showOrders(isCancelled ? 0 : undefined)
    },
  })

  function submit() {
    // A second tap comes while the first one is creating the order.
    if (payment.sheet.isPaying) return
    if (isOrdered.value) return showOrders()
    if (!isAgreed.value) return showModal({ content: '请阅读并勾选服务协议' })
    seen = quote.termsText()
    const card = quote.card.value
    if (!card) return payment.open()
    if (allowsOneSeat(card) && quote.seats.value > 1) return showModal({ content: '期限卡支付每节课仅可预约1人' })
    return payment.pay(payType)
  }

  return { quote, start, notes, isAgreed, submit, paymentSheet: payment.sheet }
}
