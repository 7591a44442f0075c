import { family } from './endpoint'
import type { Loose, Paging, WatermarkRecord } from './records'

/** An exam that a user has handed in. `id` is the id of the practice. */
export interface ExamLogRecord {
  id: number
  sub_time: string
  /** How long the user took. */
  show_time: string
  /** -1 if there is no score. `extra` then says why. */
  score: Loose
  extra: string
  correct_rate: string
  like: Loose
  is_like: Loose
  user: { avatar: string; nickname_two: string }
}

export interface ExamPaths {
  /** The exams that the user has handed in, or those of all users. */
  '/Exam/getExamLog': (sent: Paging & { product_id?: Loose; is_my: 0 | 1 }) => ExamLogRecord[]
  /** `answer_time` is the time limit in minutes. */
  '/Exam/info': (sent: { product_id?: Loose; link_product_id?: Loose }) => {
    name: string
    question_ids: number[]
    info: WatermarkRecord & { answer_time: Loose }
  }
}

const endpoint = family<ExamPaths>()

export const apiExamGetExamLog = endpoint('/Exam/getExamLog')
export const apiExamInfo = endpoint('/Exam/info')
/** Loads the same list for users who aren't signed in. */
export const apiExamGetExamLogPublic = endpoint('/Exam/getExamLog', { login: false })
