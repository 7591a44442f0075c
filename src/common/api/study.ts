import { family } from './endpoint'
import type { LessonFileType } from './productDetail'
import type { Loose, Maybe } from './records'

export interface StudyStatistics {
  /** Days of study, questions answered, minutes of study. */
  day: Loose
  total_count: Loose
  total_time: Loose
  /** 1 while signing in each day earns points, and 1 when the user has done so today. */
  open_sign_task: Loose
  is_sign: Loose
  /** The savings card on offer, 0 for none. */
  saving_card_id: Loose
  /** 1 when the points centre is open. */
  integral_center: Loose
}

/** A lesson as it is played or read. */
export interface Lesson {
  id: Loose
  file_type: LessonFileType
  url: string
  /** The second at which the user left it. */
  last_time?: Loose
  /** Rich text. */
  content?: string
  /** The live-class vendor's ids of a lesson that was once live. */
  video?: Maybe<{ video_id: Loose; player_token: string }>
}

export interface StudyPaths {
  /** Refuses a lesson that is neither owned nor on trial. */
  '/study/source': (sent: { source_id: Loose }) => Lesson
  /** Keeps the second at which the user is. May answer the address of a picture to show him. */
  '/study/log': (sent: { source_id: Loose; time: number }) => string | null
  '/study/getStudyStatistics': () => StudyStatistics
  /** Where the user left a course; empty when he has yet to begin. `catalog_id` is the lesson's chapter. */
  '/study/lastProcess': (sent: {
    product_id: Loose
  }) => { last_source_id: Loose; last_time: Loose; catalog_id: Loose } | null
}

const endpoint = family<StudyPaths>()

export const apiStudySource = endpoint('/study/source', { login: false })
export const apiStudyLog = endpoint('/study/log', { mask: false })
export const apiStudyGetStudyStatistics = endpoint('/study/getStudyStatistics')
export const apiStudyLastProcess = endpoint('/study/lastProcess')
