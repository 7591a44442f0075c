import { family, type Untyped } from './endpoint'
import type { Loose } from './records'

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

export interface StudyPaths {
  /** Refuses a lesson that is neither owned nor on trial. */
  '/study/source': (sent: { source_id: Loose }) => { url: string }
  '/study/log': Untyped
  '/study/getStudyStatistics': () => StudyStatistics
  '/study/lastProcess': Untyped
}

const endpoint = family<StudyPaths>()

export const apiStudySource = endpoint('/study/source', { login: false })
export const apiStudyLog = endpoint('/study/log', { mask: false })
export const apiStudyGetStudyStatistics = endpoint('/study/getStudyStatistics')
export const apiStudyLastProcess = endpoint('/study/lastProcess')
