import { family } from './endpoint'
import type { Loose, Maybe, Paging, PaymentResult, PayType } from './records'
import type { ScheduleCardItem } from './ScheduleCard'
import type { CoursePack, ScheduleCalendarDay } from './ScheduleCourse'
import type { Position } from './scheduleIndex'

/** What the school sells besides seats in a class. */
export const CardOrderType = { activity: 3, bargain: 4, card: 5 } as const

/** The fields of every order at a school. */
interface ScheduleOrder {
  id: number
  order_no: string
  /** One of ScheduleOrderStatus's codes. */
  status: Loose
  status_str: string
  /** The amount paid. For a bargain, its current price. */
  pay_price: Loose
  refund_money: Loose
  create_time: string
  pay_time: string
  /** Rich text: the rules that the buyer has to know. */
  order_class_rule: string
}

interface Face {
  avatar: string
  nickname: string
}

/** The class that a learner has booked. */
export interface BookedClass {
  /** One of ClassType's codes, and its name. */
  class_type: Loose
  type_name: string
  course: { name: string; head_imgs: string[]; tags: string[]; difficulty_level: Loose }
  ctable?: Maybe<CoursePack>
  /** In minutes. */
  duration: Loose
  teacher?: Maybe<Face>
  assistant?: (Face & { id: number })[]
}

/** A request to cancel a booked class. */
export interface BookingRefund {
  id: number
  reason: string
  money: Loose
  create_time: string
  refund_order_no: string
  /** One of BookingRefundStatus's codes. */
  status: Loose
  remark: string
  refund_time: string
  refuse_time: string
}

export interface BookingOrder extends ScheduleOrder {
  classtime: BookedClass
  date: string
  start_time: string
  end_time: string
  room: { name: string | null; shop: Position & { name: string; address: string } }
  /** The number of seats. */
  schedule_number: Loose
  buyer_notes: string
  /** Empty if the learner has paid with money. */
  pay_card_name: string
  /** 1 while the learner can ask the school to cancel the booking. */
  btn_cancel: Loose
  refund: BookingRefund[]
}

/** A booked class in the learner's timetable. `id` is the id of the booking. */
export type TimetableEntry = Pick<
  BookingOrder,
  'id' | 'status' | 'status_str' | 'start_time' | 'end_time' | 'classtime'
>

/** An order for membership cards. */
export interface CardOrder extends ScheduleOrder {
  /** One of CardOrderType's codes. */
  order_type: Loose
  cards: ScheduleCardItem[]
}

/** An order for cards that were sold together, or whose price friends have cut. */
export interface ActivityOrder extends CardOrder {
  activity: { name: string; poster_img: string }
  /** The price before the cuts. */
  order_price: Loose
}

/** Which of them the server returns depends on the request. */
export type ScheduleOrderRecord = BookingOrder | CardOrder | ActivityOrder

export interface ScheduleOrderQuery extends Paging {
  /** For bookings, the ClassType of their class. For the other orders, a CardOrderType. "3,4" loads two kinds. */
  order_type: Loose
  /** One of ScheduleOrderStatus's codes, or -1 for all. */
  status?: Loose
  type?: 'course' | 'card'
  /** Only the classes of the pack with this order number. */
  order_no?: string
}

export interface ScheduleOrderPaths {
  '/ScheduleOrder/createCardOrder': (sent: {
    /** One of CardOrderType's codes. */
    order_type: Loose
    /** 0 if a card is bought on its own. */
    activity_id: Loose
    /** The id of the card's item or of the activity's group. 0 for a bargain. */
    card_item_id: Loose
    share_id?: Loose
    pay_type: PayType
    isgzh: 0
  }) => PaymentResult
  /** Pays for a bargain. Its order exists before it is paid. */
  '/ScheduleOrder/orderPay': (sent: { order_id: Loose; pay_type: PayType; isgzh: 0 }) => PaymentResult
  '/ScheduleOrder/list': (sent: ScheduleOrderQuery) => ScheduleOrderRecord[]
  '/ScheduleOrder/cancleOrder': (sent: { order_id: Loose }) => unknown
  /** Asks the school to cancel a paid booking. `content` is the reason. */
  '/ScheduleOrder/afterSale': (sent: { order_id: Loose; content?: string }) => unknown
  '/ScheduleOrder/detail': (sent: { order_id?: Loose }) => ScheduleOrderRecord
  '/ScheduleOrder/courseSign': (sent: { order_id: Loose }) => unknown
  /** Without a date, returns today's classes. With the status `paid`, returns only the classes that wait for a sign-in. */
  '/ScheduleOrder/timetable': (sent: Paging & { date?: string; status?: Loose }) => { list: Maybe<TimetableEntry[]> }
  /** Returns `day_number` days from `date`, or the month of `date`. */
  '/ScheduleOrder/getMonthCalendar': (sent: { date: string; day_number?: string }) => ScheduleCalendarDay[]
  '/ScheduleOrder/refundReasons': () => string[]
  /** Withdraws a request to cancel. */
  '/ScheduleOrder/cancelAfter': (sent: { order_id: Loose }) => unknown
  /** Cuts the price of a friend's bargain, and returns by how much. */
  '/ScheduleOrder/haggle': (sent: { order_id: Loose }) => Loose
}

const endpoint = family<ScheduleOrderPaths>()

export const apiScheduleOrderCreateCardOrder = endpoint('/ScheduleOrder/createCardOrder', { recordedIn: '我的订单' })
export const apiScheduleOrderOrderPay = endpoint('/ScheduleOrder/orderPay', { recordedIn: '我的订单' })
export const apiScheduleOrderList = endpoint('/ScheduleOrder/list')
export const apiScheduleOrderCancleOrder = endpoint('/ScheduleOrder/cancleOrder', { changes: true })
export const apiScheduleOrderAfterSale = endpoint('/ScheduleOrder/afterSale', { changes: true })
export const apiScheduleOrderDetail = endpoint('/ScheduleOrder/detail')
export const apiScheduleOrderCourseSign = endpoint('/ScheduleOrder/courseSign', { changes: true })
export const apiScheduleOrderTimetable = endpoint('/ScheduleOrder/timetable')
export const apiScheduleOrderGetMonthCalendar = endpoint('/ScheduleOrder/getMonthCalendar', { login: false })
export const apiScheduleOrderRefundReasons = endpoint('/ScheduleOrder/refundReasons', { login: false })
export const apiScheduleOrderCancelAfter = endpoint('/ScheduleOrder/cancelAfter', { changes: true })
export const apiScheduleOrderHaggle = endpoint('/ScheduleOrder/haggle', { recordedIn: '砍价记录' })
