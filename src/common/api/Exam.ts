import { family, type Untyped } from './endpoint'
import type { Loose, WatermarkRecord } from './records'

export interface ExamPaths {
  '/Exam/getExamLog': Untyped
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
