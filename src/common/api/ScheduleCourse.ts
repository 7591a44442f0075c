import { family } from './endpoint'
import type { Loose, Maybe, Paging, PaymentResult, PayType } from './records'
import type { CardRules, SchedulePrice } from './ScheduleCard'
import type { CampusRecord, Position, ScheduleCourseRecord } from './scheduleIndex'
import type { ScheduleDateEntry, ScheduleTeacherRecord } from './ScheduleTeacher'

/** The kinds of class times: a group's, a private lesson whose start the learner picks, a pack of several. */
export const ClassType = { group: 0, private: 1, pack: 2 } as const

/** A day of the strip above the class times, or of the month. */
export interface ScheduleCalendarDay {
  day: Loose
  full_date: string
  week: string
  is_today: Loose
  /** 1 when there is something to book. */
  is_course: Loose
}

/** The class times that a pack is made of. */
export interface CoursePack {
  start_date: string
  end_date: string
  class_time_count: Loose
  abstract?: string
}

/** What can be booked: a class at a campus, with its teachers and seats. */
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
  /** 1 when it can be booked. Otherwise `btn_status` is 1 for who has a booking to sign in to, which `order_id` names. */
  can_buy: Loose
  btn_status: Loose
  btn_status_str: string
  order_id: Loose
  /** Seats booked, the learners that it takes to open the class, and seats left. */
  schedule_number: Loose
  limit_number: Loose
  rest_number: Loose
  course: { difficulty_level: Loose }
  /** Of a pack. */
  ctable?: Maybe<CoursePack>
}

export interface ClassTimeDetail extends Omit<ClassTimeRecord, 'course'> {
  /** `content` is rich text. */
  course: { name: string; head_imgs: string[]; content: string }
  /** Of one class, or of the whole pack; and the first time. */
  sale_price: Loose
  expr_price: Loose
  /** 0 until the user has bought it. */
  is_buy: Loose
  main_teacher_id: Loose
  class_time_date: string
  /** How a pack stands. */
  start_str: string
  /** In minutes. */
  duration: Loose
  room: { name: string; shop: Position & { name: string; address: string } }
  order_users: { avatar: string; nickname_two: string }[]
  difficulty_level: Loose
  dates_array: ScheduleDateEntry[]
  class_table_id: Loose
  /** Where a pack is taught. */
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

/** What a learner is about to book: a sitting, or a whole pack, for which `is_hole` is 1. */
export interface SittingQuery {
  id?: Loose
  date?: string
  is_hole: Loose
}

/** What some seats come to: in money, or in what a card gives up for them. */
export interface BookingPrice extends SchedulePrice {
  cardCount: Loose
  cardPrice: Loose
}

/** One of the learner's cards with which he can book. */
export type UsableCard = { id: number } & Pick<CardRules, 'card_type' | 'card_type_name' | 'unit_str'>

/** A booking before it is made. */
export interface BookingPreview extends Pick<
  ClassTimeDetail,
  'class_type' | 'face' | 'list_name' | 'class_time_date' | 'start_time' | 'end_time' | 'duration' | 'ctable'
> {
  room: { name: string; shop: { name: string; address: string } }
  teacher?: Maybe<Pick<ScheduleTeacherRecord, 'avatar' | 'nickname'>>
  assistant?: Pick<ScheduleTeacherRecord, 'avatar' | 'nickname'>[]
  /** The most seats that one booking may take, or 0; and the seats that are left. */
  single_seat: Loose
  rest_number: Loose
  /** 1 lets a private lesson begin at any time between the two of `select_start_time`, otherwise at one of them. */
  time_method: Loose
  select_start_time?: string[]
  cards: UsableCard[]
  /** For one seat. */
  pay_money: BookingPrice
  template_one: Loose
  /** Both are rich text. */
  setting: { order_class_rule: string; buy_agreement: string }
}

export interface BookingRequest extends SittingQuery {
  number: Loose
  /** The card that pays, or 0. */
  card_id: Loose
  /** 1 pays with money, 2 with a card. */
  pay_method: 1 | 2
  share_id?: Loose
  pay_type: PayType
  buyer_notes: string
  isgzh: 0
  /** When a private lesson begins; empty for other classes. */
  start_time?: string
  /** The same as `pay_type`. */
  paymethod: PayType
}

/** Which class times are wanted. 0, an empty text and no field at all stand for all of them. */
export interface ClassTimeQuery extends Paging {
  class_type: Loose
  date?: string
  shop_id?: Loose
  teacher_id?: Loose
  course_id?: Loose
  /** The timetable of one pack. */
  class_table_id?: Loose
  key_word?: string
}

export interface ScheduleCoursePaths {
  '/ScheduleCourse/list': (sent: ClassTimeQuery) => ClassTimeRecord[]
  /** So many days from a date; with a date alone its month; with neither the present month. */
  '/ScheduleCourse/getMonthCalendar': (sent: {
    class_type: Loose
    shop_id: Loose
    date?: string
    day_number?: number
  }) => ScheduleCalendarDay[]
  /** Answers the picture's address, whatever kind of thing has the id. */
  '/ScheduleCourse/createPoster': (sent: { id: Loose; type: 1 }) => string
  '/ScheduleCourse/sure': (sent: SittingQuery) => BookingPreview
  '/ScheduleCourse/courseList': (sent: Paging & { shop_id?: Loose }) => ScheduleCourseRecord[]
  '/ScheduleCourse/clcPrice': (sent: SittingQuery & { number: Loose }) => BookingPrice
  /** Follows a teacher, or leaves him. */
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
export const apiScheduleCourseCollect = endpoint('/ScheduleCourse/collect')
export const apiScheduleCourseCourseDetail = endpoint('/ScheduleCourse/courseDetail', { login: false })
export const apiScheduleCourseCreateOrder = endpoint('/ScheduleCourse/createOrder', { recordedIn: '我的订单' })
export const apiScheduleCourseDetail = endpoint('/ScheduleCourse/detail', { login: false })
