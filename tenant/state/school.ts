import type { CampusRecord, Position, Region, ScheduleCourseRecord } from '../../src/common/api/scheduleIndex'
import type { ScheduleCardSummary } from '../../src/common/api/ScheduleCard'
import type { ScheduleHaggleSummary } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleSellCardSummary } from '../../src/common/api/ScheduleSellCard'
import type { ScheduleTeacherRecord } from '../../src/common/api/ScheduleTeacher'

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
  series?: Series
}

/** Which campuses a card is good for. */
export type SchoolCard = ScheduleCardSummary & { campuses: number[] }

/** All that can be booked and bought for it. */
export interface School {
  regions: readonly Region[]
  campuses: readonly Campus[]
  teachers: readonly SchoolTeacher[]
  courses: readonly SchoolCourse[]
  classTimes: readonly ClassTime[]
  cards: readonly SchoolCard[]
  /** Several cards sold together, and cards whose price friends can bring down. */
  activities: readonly ScheduleSellCardSummary[]
  bargains: readonly ScheduleHaggleSummary[]
  /** Rich text: how classes are booked and cancelled. */
  rules: string
}

export interface ClassReview {
  score: number
  content: string
  imgs: string[]
}

/** Somebody's seats in a sitting. Its id is the order's. */
export interface Booking {
  id: number
  classTime: number
  /** Empty for a pack. */
  date: string
  /** When it begins: a private lesson's learner has chosen that. */
  start: string
  seats: number
  /** 1 waits for his sign-in, 2 has it, 3 is over and done. */
  status: 1 | 2 | 3
  /** What he has written afterwards, and when. */
  reviews?: Record<'course' | 'teacher' | 'school', ClassReview> & { create_time: string }
}
