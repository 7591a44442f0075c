import { family, type Untyped } from './endpoint'

export interface ScheduleHagglePaths {
  '/ScheduleHaggle/list': Untyped
  '/ScheduleHaggle/haggleLog': Untyped
  '/ScheduleHaggle/detail': Untyped
  '/ScheduleHaggle/orderDetail': Untyped
}

const endpoint = family<ScheduleHagglePaths>()

export const apiScheduleHaggleList = endpoint('/ScheduleHaggle/list', { login: false })
export const apiScheduleHaggleHaggleLog = endpoint('/ScheduleHaggle/haggleLog', { login: false })
export const apiScheduleHaggleDetail = endpoint('/ScheduleHaggle/detail', { login: false })
export const apiScheduleHaggleOrderDetail = endpoint('/ScheduleHaggle/orderDetail', { login: false })
