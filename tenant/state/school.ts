import type { CampusRecord, Position, Region, ScheduleCourseRecord } from '../../src/common/api/scheduleIndex'
import type { BookingOrder } from '../../src/common/api/ScheduleOrder'
import type { ScheduleTeacherRecord } from '../../src/common/api/ScheduleTeacher'
import type { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Bargain, CardActivity, SchoolCard } from './schoolCards.ts'

/** A campus. Its rating is calculated from the reviews in the bookings. */
export interface Campus extends Omit<CampusRecord, 'comment_score' | 'comment_count'>, Position {
  /** The region's code. */
  region: string
  banners: string[]
  /** How many classes were held there. */
  held: number
  tel: string
  /** Rich text. */
  introduce: string
}

export interface SchoolTeacher extends ScheduleTeacherRecord {
  head_imgs: string[]
}

export interface SchoolCourse extends ScheduleCourseRecord {
  /** 0 for a group class, 1 for a private lesson, 2 for a pack of several classes. */
  class_type: 0 | 1 | 2
  /** In yuan, for one class or a whole pack. `firstPrice` is for a learner's first booking. */
  price: number
  firstPrice: number
  /** The length of one class. */
  minutes: number
  /** From 1 to 5. */
  difficulty: number
  /** Rich text. */
  content: string
}

/** The dates of a pack's classes. They are relative to today, so that the demo's packs never expire. */
export interface Series {
  opensIn: number
  /** Days from one class to the next. */
  every: number
  count: number
}

/** A class that takes place every week, or a pack of classes. Learners book one date of a weekly class, or a whole pack. */
export interface ClassTime {
  id: number
  course: number
  title: string
  /** Only a pack has more than one. */
  campuses: number[]
  room: string
  /** The main teacher first. Empty for classes without a teacher, where learners study by themselves. */
  teachers: number[]
  /** 0 is Sunday. */
  weekdays: number[]
  /** Such as 19:00. A private lesson can take place at any time between `start` and `end`. */
  start: string
  end: string
  seats: number
  /** With fewer learners, the class doesn't take place. */
  minLearners: number
  label: string
  /** The most seats in one booking, or 0 for no limit. */
  seatsAtOnce: number
  /** The possible start times of a private lesson. Without them the learner chooses any time that fits. */
  starts?: string[]
  series?: Series
}

/** Everything about the bookable classes: campuses, teachers, timetables, and the cards that pay for classes. */
export interface School {
  regions: readonly Region[]
  campuses: readonly Campus[]
  teachers: readonly SchoolTeacher[]
  courses: readonly SchoolCourse[]
  classTimes: readonly ClassTime[]
  cards: readonly SchoolCard[]
  /** `activities` sell several cards together; in `bargains` friends can lower the price. */
  activities: readonly CardActivity[]
  bargains: readonly Bargain[]
  /** Rich text: the rules for booking and cancelling classes, and the agreement that buyers accept. */
  rules: string
  bookingAgreement: string
  /** The reasons that a learner can choose when cancelling a class. */
  refundReasons: readonly string[]
  /** Rich text: the rules for cards, and the agreement that card buyers accept. */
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
 * An order for seats in one class or in a whole pack. A pack also has one booking for each of its classes, so that the
 * learner can sign in to them and review them. Those bookings have the order number of the pack and take no seats.
 */
export interface Booking extends Pick<BookingOrder, Kept | 'refund_money' | 'refund'> {
  classTime: number
  /** Empty for a whole pack. */
  date: string
  /** The start time. For a private lesson, the learner has chosen it. */
  start: string
  seats: number
  status: ScheduleOrderStatus
  /** The learner's reviews after the class. */
  reviews?: Record<'course' | 'teacher' | 'school', ClassReview> & { create_time: string }
}
