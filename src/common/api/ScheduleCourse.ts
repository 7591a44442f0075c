import { family } from './endpoint'
import type { Loose, Maybe, Paging, PaymentResult, PayType } from './records'
import type { CardRules, SchedulePrice } from './ScheduleCard'
import type { CampusRecord, Position, ScheduleCourseRecord } from './scheduleIndex'
import type { ScheduleDateEntry, ScheduleTeacherRecord } from './ScheduleTeacher'

/**
 * The kinds of class times: a group class, a private lesson whose start the learner chooses, or a pack of several class times.
 */
export const ClassType = { group: 0, private: 1, pack: 2 } as const

/** A day in the calendar above the class times. */
export interface ScheduleCalendarDay {
  day: Loose
  full_date: string
  week: string
  is_today: Loose
  /** 1 if there is something to book. */
  is_course: Loose
}

/** The period of a pack, and how many class times it has. */
export interface CoursePack {
  start_date: string
  end_date: string
  class_time_count: Loose
  abstract?: string
}

/** A class that can be booked at a campus, with its teachers and seats. */
export interface ClassTimeRecord {
  id: number
  course_id: number
  list_name: string
  face: string
  /** One of ClassType's codes. */
  class_type: Loose
  start_time: string
  end_time: string
  /** A short label; may be empty. */
  title_pre: string
  tags: string[]
  teacher?: Maybe<ScheduleTeacherRecord>
  assistant?: ScheduleTeacherRecord[]
  /**
   * 1 if the class can be booked. Otherwise `btn_status` 1 means that the user has booked it and can sign in. `order_id` is that
   * booking.
   */
  can_buy: Loose
  btn_status: Loose
  btn_status_str: string
  order_id: Loose
  /** The number of booked seats, the minimum number of learners, and the number of free seats. */
  schedule_number: Loose
  limit_number: Loose
  rest_number: Loose
  course: { difficulty_level: Loose }
  /** Only for a pack. */
  ctable?: Maybe<CoursePack>
}

export interface ClassTimeDetail extends Omit<ClassTimeRecord, 'course'> {
  /** `content` is rich text. */
  course: { name: string; head_imgs: string[]; content: string }
  /** The price of the class or the whole pack, and the price if it is the user's first class. */
  sale_price: Loose
  expr_price: Loose
  /** 0 until the user has bought it. */
  is_buy: Loose
  main_teacher_id: Loose
  class_time_date: string
  /** For a pack: whether it has started, as a text. */
  start_str: string
  /** In minutes. */
  duration: Loose
  room: { name: string | null; shop: Position & { name: string; address: string } }
  order_users: { avatar: string; nickname_two: string }[]
  difficulty_level: Loose
  dates_array: ScheduleDateEntry[]
  class_table_id: Loose
  /** The campuses where a pack is taught. */
  shops?: Omit<CampusRecord, 'distance'>[]
  /** Rich text. */
  setting: { class_rule: string }
}

export interface ScheduleCourseDetail extends Omit<ScheduleCourseRecord, 'abstract'> {
  sale_price: Loose
  class_type: Loose
  ctable?: Maybe<CoursePack>
  dates_array: ScheduleDateEntry[]
  class_table_id: Loose
  /** Both are rich text. */
  content: string
  class_rule: string
}

/** What the learner wants to book: a class on one date, or the whole pack if `is_hole` is 1. */
export interface BookingTarget {
  id?: Loose
  date?: string
  is_hole: Loose
}

/** The price of the seats, in money and in what a membership card pays for them. */
export interface BookingPrice extends SchedulePrice {
  cardCount: Loose
  cardPrice: Loose
}

/**
 * A membership card with which the learner can pay for the booking. `unit_str` is its last day, or the classes or the money left. A
 * term card without an end has none.
 */
export type UsableCard = { id: number; unit_str: Loose | null } & Pick<CardRules, 'card_type' | 'card_type_name'>

/** The booking that the learner is about to confirm. */
export interface BookingPreview extends Pick<
  ClassTimeDetail,
  'class_type' | 'face' | 'list_name' | 'class_time_date' | 'start_time' | 'end_time' | 'duration' | 'ctable'
> {
  room: { name: string | null; shop: { name: string; address: string } }
  teacher?: Maybe<Pick<ScheduleTeacherRecord, 'avatar' | 'nickname'>>
  assistant?: Pick<ScheduleTeacherRecord, 'avatar' | 'nickname'>[]
  /** The maximum number of seats in one booking, or 0 for no maximum, and the number of free seats. */
  single_seat: Loose
  rest_number: Loose
  /**
   * 1: a private lesson can start at any time between the two in `select_start_time`. Otherwise it starts at one of the times
   * there.
   */
  time_method: Loose
  select_start_time?: string[]
  cards: UsableCard[]
  /** The price of one seat. */
  pay_money: BookingPrice
  template_one: Loose
  /** Both are rich text. */
  setting: { order_class_rule: string; buy_agreement: string }
}

export interface BookingRequest extends BookingTarget {
  number: Loose
  /** The membership card to pay with, or 0. */
  card_id: Loose
  /** 1: pay with money, 2: pay with a membership card. */
  pay_method: 1 | 2
  share_id?: Loose
  pay_type: PayType
  buyer_notes: string
  isgzh: 0
  /** When a private lesson starts. Empty for other classes. */
  start_time?: string
  /** The same as `pay_type`. */
  paymethod: PayType
}

/** Filters the class times. A field that is 0, empty or missing doesn't filter. */
export interface ClassTimeQuery extends Paging {
  class_type: Loose
  date?: string
  shop_id?: Loose
  teacher_id?: Loose
  course_id?: Loose
  /** Only the class times of this pack. */
  class_table_id?: Loose
  key_word?: string
}

export interface ScheduleCoursePaths {
  '/ScheduleCourse/list': (sent: ClassTimeQuery) => ClassTimeRecord[]
  /**
   * Returns `day_number` days from `date`. Without `day_number`, returns the month of `date`. Without both, the current month.
   */
  '/ScheduleCourse/getMonthCalendar': (sent: {
    class_type: Loose
    shop_id: Loose
    date?: string
    day_number?: number
  }) => ScheduleCalendarDay[]
  /** Returns the address of the picture, whatever kind of record has the id. */
  '/ScheduleCourse/createPoster': (sent: { id: Loose; type: 1 }) => string
  '/ScheduleCourse/sure': (sent: BookingTarget) => BookingPreview
  '/ScheduleCourse/courseList': (sent: Paging & { shop_id?: Loose }) => ScheduleCourseRecord[]
  '/ScheduleCourse/clcPrice': (sent: BookingTarget & { number: Loose }) => BookingPrice
  /** Follows a teacher, or stops following them. */
  '/ScheduleCourse/collect': (sent: { target_id?: Loose; fav_type: 1 }) => unknown
  '/ScheduleCourse/courseDetail': (sent: { course_id?: Loose; shop_id?: Loose }) => ScheduleCourseDetail
  '/ScheduleCourse/createOrder': (sent: BookingRequest) => PaymentResult
  '/ScheduleCourse/detail': (sent: { id?: Loose; shop_id?: Loose; date?: string }) => ClassTimeDetail
}

const endpoint = family<ScheduleCoursePaths>()

export const apiScheduleCourseList = endpoint('/ScheduleCourse/list', { login: false })
export const apiScheduleCourseGetMonthCalendar = endpoint('/ScheduleCourse/getMonthCalendar', { login: false })
export const apiScheduleCourseCreatePoster = endpoint('/ScheduleCourse/createPoster')
export const apiScheduleCourseSure = endpoint('/ScheduleCourse/sure')
export const apiScheduleCourseCourseList = endpoint('/ScheduleCourse/courseList', { login: false })
export const apiScheduleCourseClcPrice = endpoint('/ScheduleCourse/clcPrice')
export const apiScheduleCourseCollect = endpoint('/ScheduleCourse/collect', { changes: true })
export const apiScheduleCourseCourseDetail = endpoint('/ScheduleCourse/courseDetail', { login: false })
export const apiScheduleCourseCreateOrder = endpoint('/ScheduleCourse/createOrder', { recordedIn: '我的订单' })
export const apiScheduleCourseDetail = endpoint('/ScheduleCourse/detail', { login: false })
