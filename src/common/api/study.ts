import { family } from './endpoint'
import type { LessonFileType } from './productDetail'
import type { Loose, Maybe } from './records'

export interface StudyStatistics {
  /** Days of study, questions answered, minutes of study. */
  day: Loose
  total_count: Loose
  total_time: Loose
  /** `open_sign_task` is 1 while signing in each day earns points, `is_sign` if the user has signed in today. */
  open_sign_task: Loose
  is_sign: Loose
  /** The savings card on offer, 0 for none. */
  saving_card_id: Loose
  /** 1 if the points centre is open. */
  integral_center: Loose
}

/** A lesson that the user plays or reads. */
export interface Lesson {
  id: Loose
  file_type: LessonFileType
  url: string
  /** The position where the user left it, in seconds. */
  last_time?: Loose
  /** Rich text. */
  content?: string
  /** For the recording of a live lesson: its ids at the live-class vendor. */
  video?: Maybe<{ video_id: Loose; player_token: string }>
}

export interface StudyPaths {
  /** Fails if the user doesn't own the lesson and it isn't a trial lesson. */
  '/study/source': (sent: { source_id: Loose }) => Lesson
  /** Saves the user's position in seconds. May return the address of a picture to show them. */
  '/study/log': (sent: { source_id: Loose; time: number }) => string | null
  '/study/getStudyStatistics': () => StudyStatistics
  /** Where the user left a course, or null if they haven't started it. `catalog_id` is the lesson's chapter. */
  '/study/lastProcess': (sent: {
    product_id: Loose
  }) => { last_source_id: Loose; last_time: Loose; catalog_id: Loose } | null
}

const endpoint = family<StudyPaths>()

export const apiStudySource = endpoint('/study/source', { login: false })
export const apiStudyLog = endpoint('/study/log', { mask: false })
export const apiStudyGetStudyStatistics = endpoint('/study/getStudyStatistics')
export const apiStudyLastProcess = endpoint('/study/lastProcess')
