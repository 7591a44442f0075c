import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** A booked class in the learner's timetable. Its id is the booking's. */
export interface TimetableEntry {
  id: number
  /** 1 waits for his sign-in, 2 has it. */
  status: Loose
  status_str: string
  start_time: string
  end_time: string
  classtime: {
    type_name: string
    course: { name: string }
    teacher?: { avatar: string; nickname: string } | null
    assistant?: { id: number; avatar: string }[]
  }
}

export interface ScheduleOrderPaths {
  '/ScheduleOrder/createCardOrder': Untyped
  '/ScheduleOrder/orderPay': Untyped
  '/ScheduleOrder/list': Untyped
  '/ScheduleOrder/cancleOrder': Untyped
  '/ScheduleOrder/afterSale': Untyped
  '/ScheduleOrder/detail': Untyped
  '/ScheduleOrder/courseSign': (sent: { order_id: Loose }) => unknown
  /** Without a date it is today's. `status` 1 leaves those that wait for a sign-in. */
  '/ScheduleOrder/timetable': (sent: Paging & { date?: string; status?: Loose }) => { list: TimetableEntry[] }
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
