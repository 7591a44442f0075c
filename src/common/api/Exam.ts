import { family, type Untyped } from './endpoint'

export interface ExamPaths {
  '/Exam/getExamLog': Untyped
  '/Exam/info': Untyped
}

const endpoint = family<ExamPaths>()

export const apiExamGetExamLog = endpoint('/Exam/getExamLog')
export const apiExamInfo = endpoint('/Exam/info')
/** The same log for whoever isn't signed in. */
export const apiExamGetExamLogPublic = endpoint('/Exam/getExamLog', { login: false })
