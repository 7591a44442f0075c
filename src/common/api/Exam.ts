import { family } from './endpoint'
import type { Loose, Paging, WatermarkRecord } from './records'

/** One hand-in of an exam. Its id is its practice's. */
export interface ExamLogRecord {
  id: number
  sub_time: string
  /** The time used. */
  show_time: string
  /** -1 where there is none; `extra` then says why. */
  score: Loose
  extra: string
  correct_rate: string
  like: Loose
  is_like: Loose
  user: { avatar: string; nickname_two: string }
}

export interface ExamPaths {
  /** The user's own hand-ins, or everybody's. */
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
/** The same log for whoever isn't signed in. */
export const apiExamGetExamLogPublic = endpoint('/Exam/getExamLog', { login: false })
