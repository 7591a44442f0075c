import { family, type Untyped } from './endpoint'
import type { Loose, WatermarkRecord } from './records'

export interface ClockPaths {
  /** One day of a clock-in product. The task's questions are joined by commas. */
  '/Clock/info': (sent: { product_id?: Loose; date?: string }) => {
    task: { id: number; question_ids: string }
    info: WatermarkRecord & { product: { name: string } }
  }
  '/Clock/all': Untyped
  /** Answers the day-sign picture, where there is one. */
  '/Clock/homeWorkSubmit': (sent: { content_id?: Loose }) => string
  '/Clock/getExamLog': Untyped
  '/Clock/signList': Untyped
  '/Clock/getCourseService': Untyped
  '/Clock/checkUndo': Untyped
  '/Clock/signInfo': Untyped
  '/Clock/workInfo': Untyped
}

const endpoint = family<ClockPaths>()

export const apiClockInfo = endpoint('/Clock/info', { login: false })
export const apiClockAll = endpoint('/Clock/all')
export const apiClockHomeWorkSubmit = endpoint('/Clock/homeWorkSubmit')
export const apiClockGetExamLog = endpoint('/Clock/getExamLog', { login: false })
export const apiClockSignList = endpoint('/Clock/signList')
export const apiClockGetCourseService = endpoint('/Clock/getCourseService', { login: false })
export const apiClockCheckUndo = endpoint('/Clock/checkUndo')
export const apiClockSignInfo = endpoint('/Clock/signInfo')
export const apiClockWorkInfo = endpoint('/Clock/workInfo', { delay: 2000 })
