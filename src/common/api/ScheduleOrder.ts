import { family } from './endpoint'
import type { Loose, Maybe, Paging, PaymentResult, PayType } from './records'
import type { ScheduleCardItem } from './ScheduleCard'
import type { CoursePack, ScheduleCalendarDay } from './ScheduleCourse'
import type { Position } from './scheduleIndex'

/** What the school sells besides seats in a class. */
export const CardOrderType = { activity: 3, bargain: 4, card: 5 } as const

/** Of every order at a school. */
interface ScheduleOrder {
  id: number
  order_no: string
  /** One of ScheduleOrderStatus's codes. */
  status: Loose
  status_str: string
  /** What was paid. A bargain's is what it has come down to. */
  pay_price: Loose
  refund_money: Loose
  create_time: string
  pay_time: string
  /** Rich text: what the buyer has to know. */
  order_class_rule: string
}

interface Face {
  avatar: string
  nickname: string
}

/** A class as its learner has booked it. */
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
  room: { name: string; shop: Position & { name: string; address: string } }
  /** Seats. */
  schedule_number: Loose
  buyer_notes: string
  /** Empty for who has paid with money. */
  pay_card_name: string
  /** 1 for as long as he may ask to cancel it. */
  btn_cancel: Loose
  refund: BookingRefund[]
}

/** A booked class in the learner's timetable. Its id is the booking's. */
export type TimetableEntry = Pick<
  BookingOrder,
  'id' | 'status' | 'status_str' | 'start_time' | 'end_time' | 'classtime'
>

/** An order of membership cards. */
export interface CardOrder extends ScheduleOrder {
  /** One of CardOrderType's codes. */
  order_type: Loose
  cards: ScheduleCardItem[]
}

/** Cards that were sold together, or that friends have made cheaper. */
export interface ActivityOrder extends CardOrder {
  activity: { name: string; poster_img: string }
  /** Before any cut. */
  order_price: Loose
}

/** Each page knows which of them it has asked for. */
export type ScheduleOrderRecord = BookingOrder | CardOrder | ActivityOrder

export interface ScheduleOrderQuery extends Paging {
  /** Bookings are asked for by their class's ClassType, the others by CardOrderType; "3,4" joins two of those. */
  order_type: Loose
  /** One of ScheduleOrderStatus's codes, or -1 for all. */
  status?: Loose
  type?: 'course' | 'card'
  /** The single classes of the pack with this number. */
  order_no?: string
}

export interface ScheduleOrderPaths {
  '/ScheduleOrder/createCardOrder': (sent: {
    /** One of CardOrderType's codes. */
    order_type: Loose
    /** 0 for a card. */
    activity_id: Loose
    /** The card's item, the activity's group, or 0 for a bargain. */
    card_item_id: Loose
    share_id?: Loose
    pay_type: PayType
    isgzh: 0
  }) => PaymentResult
  /** For a bargain, which is made without paying for it. */
  '/ScheduleOrder/orderPay': (sent: { order_id: Loose; pay_type: PayType; isgzh: 0 }) => PaymentResult
  '/ScheduleOrder/list': (sent: ScheduleOrderQuery) => ScheduleOrderRecord[]
  '/ScheduleOrder/cancleOrder': (sent: { order_id: Loose }) => unknown
  /** Asks the school to cancel a paid booking; `content` is the reason. */
  '/ScheduleOrder/afterSale': (sent: { order_id: Loose; content?: string }) => unknown
  '/ScheduleOrder/detail': (sent: { order_id?: Loose }) => ScheduleOrderRecord
  '/ScheduleOrder/courseSign': (sent: { order_id: Loose }) => unknown
  /** Without a date it is today's. With the status `paid` it has only classes that wait for a sign-in. */
  '/ScheduleOrder/timetable': (sent: Paging & { date?: string; status?: Loose }) => { list: Maybe<TimetableEntry[]> }
  /** So many days from a date on, or its month. */
  '/ScheduleOrder/getMonthCalendar': (sent: { date: string; day_number?: string }) => ScheduleCalendarDay[]
  '/ScheduleOrder/refundReasons': () => string[]
  /** Withdraws a request to cancel. */
  '/ScheduleOrder/cancelAfter': (sent: { order_id: Loose }) => unknown
  /** Cuts the price of a friend's bargain, and answers by how much. */
  '/ScheduleOrder/haggle': (sent: { order_id: Loose }) => Loose
}

const endpoint = family<ScheduleOrderPaths>()

export const apiScheduleOrderCreateCardOrder = endpoint('/ScheduleOrder/createCardOrder', { recordedIn: '我的订单' })
export const apiScheduleOrderOrderPay = endpoint('/ScheduleOrder/orderPay', { recordedIn: '我的订单' })
export const apiScheduleOrderList = endpoint('/ScheduleOrder/list')
export const apiScheduleOrderCancleOrder = endpoint('/ScheduleOrder/cancleOrder')
export const apiScheduleOrderAfterSale = endpoint('/ScheduleOrder/afterSale')
export const apiScheduleOrderDetail = endpoint('/ScheduleOrder/detail')
export const apiScheduleOrderCourseSign = endpoint('/ScheduleOrder/courseSign')
export const apiScheduleOrderTimetable = endpoint('/ScheduleOrder/timetable')
export const apiScheduleOrderGetMonthCalendar = endpoint('/ScheduleOrder/getMonthCalendar', { login: false })
export const apiScheduleOrderRefundReasons = endpoint('/ScheduleOrder/refundReasons', { login: false })
export const apiScheduleOrderCancelAfter = endpoint('/ScheduleOrder/cancelAfter')
export const apiScheduleOrderHaggle = endpoint('/ScheduleOrder/haggle', { recordedIn: '砍价记录' })
