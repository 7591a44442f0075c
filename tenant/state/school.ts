import type { CampusRecord, Position, Region, ScheduleCourseRecord } from '../../src/common/api/scheduleIndex'
import type { BookingOrder } from '../../src/common/api/ScheduleOrder'
import type { ScheduleTeacherRecord } from '../../src/common/api/ScheduleTeacher'
import type { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Bargain, CardActivity, SchoolCard } from './schoolCards.ts'

/** A campus without what its learners have written about it. */
export interface Campus extends Omit<CampusRecord, 'comment_score' | 'comment_count'>, Position {
  /** The region's code. */
  region: string
  banners: string[]
  /** The classes that were held. */
  held: number
  tel: string
  /** Rich text. */
  introduce: string
}

export interface SchoolTeacher extends ScheduleTeacherRecord {
  head_imgs: string[]
}

export interface SchoolCourse extends ScheduleCourseRecord {
  /** 0 a group's, 1 a private lesson, 2 a pack of several. */
  class_type: 0 | 1 | 2
  /** In yuan, of one class or of the whole pack; and for who comes for the first time. */
  price: number
  firstPrice: number
  /** How long one class takes. */
  minutes: number
  /** Of five. */
  difficulty: number
  /** Rich text. */
  content: string
}

/** The classes of a pack: the first one lies so many days from today, so that a pack never grows old. */
export interface Series {
  opensIn: number
  /** The days from one class to the next. */
  every: number
  count: number
}

/** A class that is held again every week, or a pack. With a date it names one sitting; a pack is booked whole. */
export interface ClassTime {
  id: number
  course: number
  title: string
  /** Only a pack has several. */
  campuses: number[]
  room: string
  /** The main one first. Nobody teaches where learners study by themselves. */
  teachers: number[]
  /** 0 is Sunday. */
  weekdays: number[]
  /** 19:00. A private lesson lies anywhere between its two. */
  start: string
  end: string
  seats: number
  /** The learners that it takes to open the class. */
  opensWith: number
  label: string
  /** The most that one booking may take, or 0. */
  seatsAtOnce: number
  /** When a private lesson may begin. Without them its learner picks any time that fits. */
  starts?: string[]
  series?: Series
}

/** All that can be booked and bought for it. */
export interface School {
  regions: readonly Region[]
  campuses: readonly Campus[]
  teachers: readonly SchoolTeacher[]
  courses: readonly SchoolCourse[]
  classTimes: readonly ClassTime[]
  cards: readonly SchoolCard[]
  /** Several cards sold together, and cards whose price friends can bring down. */
  activities: readonly CardActivity[]
  bargains: readonly Bargain[]
  /** Both are rich text: how classes are booked and cancelled, and what a buyer agrees to. */
  rules: string
  bookingAgreement: string
  /** Why somebody may want to cancel a class. */
  refundReasons: readonly string[]
  /** Rich text: what holds for bought cards, and the agreement that goes with them. */
  cardRules: string
  cardAgreement: string
}

export interface ClassReview {
  score: number
  content: string
  imgs: string[]
}

type Kept = 'id' | 'order_no' | 'pay_price' | 'create_time' | 'pay_time' | 'buyer_notes' | 'pay_card_name'

/**
 * Somebody's seats in a sitting or in a whole pack, which is an order. A pack brings a further booking for
 * each of its classes, to sign in to and to review: they have its number, and take no seats of their own.
 */
export interface Booking extends Pick<BookingOrder, Kept | 'refund_money' | 'refund'> {
  classTime: number
  /** Empty for a whole pack. */
  date: string
  /** When it begins: a private lesson's learner has chosen that. */
  start: string
  seats: number
  status: ScheduleOrderStatus
  /** What he has written afterwards, and when. */
  reviews?: Record<'course' | 'teacher' | 'school', ClassReview> & { create_time: string }
}
