import type { BookingOrder, BookingRefund } from '@/common/api/ScheduleOrder'
import { BookingRefundStatus, ScheduleOrderStatus } from '@/common/api/statuses'
import { paidSchoolOrders } from '@/common/order/paidOrders'
import { confirmingMessage } from '@/common/payment/awaitConfirmation'
import { isOne, isValue, listOf } from '@/common/utils/loose'
import { isPack, packDays } from '../classes/classFacts'

export type ListButton = '取消订单' | '取消预约' | '上课签到' | '去评价'
export type DetailButton = ListButton | '售后记录' | '撤销售后'

/** The main buttons, in the tenant's colour. */
export const leadingButtons: DetailButton[] = ['上课签到', '去评价', '撤销售后']

/** The button for the next step of a single class. */
export function classButton({ status }: Pick<BookingOrder, 'status'>) {
  if (isValue(status, ScheduleOrderStatus.paid)) return '上课签到'
  return isValue(status, ScheduleOrderStatus.toReview) ? '去评价' : undefined
}

/** The buttons of a booking in the list. */
export function listButtons(order: Pick<BookingOrder, 'id' | 'status' | 'btn_cancel' | 'classtime'>) {
  const buttons: ListButton[] = []
  if (paidSchoolOrders.isUnconfirmed(order)) return buttons
  // This is intended: the learner can cancel an unpaid order, but can't pay it any more.
  if (isValue(order.status, ScheduleOrderStatus.unpaid)) buttons.push('取消订单')
  if (isValue(order.status, ScheduleOrderStatus.paid) && isOne(order.btn_cancel)) buttons.push('取消预约')
  const next = classButton(order)
  if (next && !isPack(order.classtime)) buttons.push(next)
  return buttons
}

/** The buttons of a booking on its own page. */
export function detailButtons(order: Parameters<typeof listButtons>[0] & Pick<BookingOrder, 'refund'>) {
  const buttons: DetailButton[] = listButtons(order)
  if (listOf(order.refund).length) buttons.unshift('售后记录')
  if (isValue(order.status, ScheduleOrderStatus.cancelRequested)) buttons.push('撤销售后')
  return buttons
}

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
