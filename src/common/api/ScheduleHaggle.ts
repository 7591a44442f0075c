import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** An offer whose price friends can bring down. */
export interface ScheduleHaggleSummary {
  id: number
  poster_img: string
  name: string
  tags: string[]
  /** The lowest that it can come to. */
  floor_price: Loose
}

export interface ScheduleHagglePaths {
  '/ScheduleHaggle/list': (sent: Paging & { key_word?: string }) => ScheduleHaggleSummary[]
  '/ScheduleHaggle/haggleLog': Untyped
  '/ScheduleHaggle/detail': Untyped
  '/ScheduleHaggle/orderDetail': Untyped
}

const endpoint = family<ScheduleHagglePaths>()

export const apiScheduleHaggleList = endpoint('/ScheduleHaggle/list', { login: false })
export const apiScheduleHaggleHaggleLog = endpoint('/ScheduleHaggle/haggleLog', { login: false })
export const apiScheduleHaggleDetail = endpoint('/ScheduleHaggle/detail', { login: false })
export const apiScheduleHaggleOrderDetail = endpoint('/ScheduleHaggle/orderDetail', { login: false })
