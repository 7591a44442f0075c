import { family, type Untyped } from './endpoint'

export interface ClockPaths {
  '/Clock/info': Untyped
  '/Clock/all': Untyped
  '/Clock/homeWorkSubmit': Untyped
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
