import type { BookingOrder, BookingRefund } from '@/common/api/ScheduleOrder'
import { BookingRefundStatus } from '@/common/api/statuses'
import { stepsOf, type BookingStep } from '@/common/booking/bookingSteps'
import { paidSchoolOrders } from '@/common/order/paidOrders'
import { confirmingMessage } from '@/common/payment/awaitConfirmation'
import { isOne, isValue, listOf } from '@/common/utils/loose'
import { isPack, packDays } from '../classes/classFacts'

export type DetailButton = BookingStep | '售后记录'
export type ListButton = Exclude<BookingStep, '撤销售后'>

/** The main buttons, in the tenant's colour. */
export const leadingButtons: DetailButton[] = ['上课签到', '去评价', '撤销售后']

const isClassStep = (step: BookingStep) => step === '上课签到' || step === '去评价'

/** The button for the next step of a single class. */
export const classButton = (order: Pick<BookingOrder, 'status'>) => stepsOf(order).find(isClassStep)

type Booking = Pick<BookingOrder, 'id' | 'status' | 'btn_cancel' | 'classtime'>

/** The steps that the booking's status and its other fields allow. */
function stepsNow(order: Booking) {
  if (paidSchoolOrders.isUnconfirmed(order)) return []
  return stepsOf(order).filter((step) => {
    if (step === '取消预约') return isOne(order.btn_cancel)
    // The learner signs in to each class of a pack and reviews it, but not the pack.
    return !isClassStep(step) || !isPack(order.classtime)
  })
}

/** The buttons of a booking in the list. */
export const listButtons = (order: Booking): ListButton[] => stepsNow(order).filter((step) => step !== '撤销售后')

/** The buttons of a booking on its own page. */
export const detailButtons = (order: Booking & Pick<BookingOrder, 'refund'>): DetailButton[] =>
  listOf(order.refund).length ? ['售后记录', ...stepsNow(order)] : stepsNow(order)

/** The name of a booking's status. */
export const stateText = (order: Pick<BookingOrder, 'id' | 'status' | 'status_str'>) =>
  paidSchoolOrders.isUnconfirmed(order) ? confirmingMessage : order.status_str

/** The day and the hours of a class, or the first and the last day of a pack. */
export function timeText({ classtime, date, start_time, end_time }: BookingOrder) {
  return isPack(classtime) ? packDays(classtime.ctable) : `${date} ${start_time}-${end_time}`
}

/** The school's answer to a request to cancel. */
export function feedbackOf({ status, remark }: Pick<BookingRefund, 'status' | 'remark'>) {
  if (isValue(status, BookingRefundStatus.requested)) return '商家处理中'
  if (!isValue(status, BookingRefundStatus.refused)) return remark ?? ''
  return remark ? `拒绝退款(理由：${remark})` : '拒绝退款'
}
