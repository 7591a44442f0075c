import { family, type Untyped } from './endpoint'

export interface ScheduleOrderPaths {
  '/ScheduleOrder/createCardOrder': Untyped
  '/ScheduleOrder/orderPay': Untyped
  '/ScheduleOrder/list': Untyped
  '/ScheduleOrder/cancleOrder': Untyped
  '/ScheduleOrder/afterSale': Untyped
  '/ScheduleOrder/detail': Untyped
  '/ScheduleOrder/courseSign': Untyped
  '/ScheduleOrder/timetable': Untyped
  '/ScheduleOrder/getMonthCalendar': Untyped
  '/ScheduleOrder/refundReasons': Untyped
  '/ScheduleOrder/cancelAfter': Untyped
  '/ScheduleOrder/haggle': Untyped
}

const endpoint = family<ScheduleOrderPaths>()

export const apiScheduleOrderCreateCardOrder = endpoint('/ScheduleOrder/createCardOrder')
export const apiScheduleOrderOrderPay = endpoint('/ScheduleOrder/orderPay')
export const apiScheduleOrderList = endpoint('/ScheduleOrder/list')
export const apiScheduleOrderCancleOrder = endpoint('/ScheduleOrder/cancleOrder')
export const apiScheduleOrderAfterSale = endpoint('/ScheduleOrder/afterSale')
export const apiScheduleOrderDetail = endpoint('/ScheduleOrder/detail')
export const apiScheduleOrderCourseSign = endpoint('/ScheduleOrder/courseSign')
export const apiScheduleOrderTimetable = endpoint('/ScheduleOrder/timetable')
export const apiScheduleOrderGetMonthCalendar = endpoint('/ScheduleOrder/getMonthCalendar', { login: false })
export const apiScheduleOrderRefundReasons = endpoint('/ScheduleOrder/refundReasons', { login: false })
export const apiScheduleOrderCancelAfter = endpoint('/ScheduleOrder/cancelAfter')
export const apiScheduleOrderHaggle = endpoint('/ScheduleOrder/haggle')
