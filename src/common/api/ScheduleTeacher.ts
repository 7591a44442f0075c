import { family } from './endpoint'
import type { Loose, Maybe, Paging } from './records'
import type { CampusRecord } from './scheduleIndex'

/** A day in a timetable. `value` is the date to send. */
export interface ScheduleDateEntry {
  value: string
  is_today: Loose
  weekday: string
  title: string
}

export interface ScheduleTeacherRecord {
  id: number
  avatar: string
  nickname: string
  /** Above 0 if the teacher has a level. */
  level_id: Loose
  level?: Maybe<{ level: Loose; level_color: string; name: string }>
  brief: string
  tags: string[]
  /** How many classes the teacher has given. */
  class_time_count: Loose
  /** The percentage of good reviews. */
  gc_rate: Loose
}

export interface ScheduleTeacherDetail extends ScheduleTeacherRecord {
  head_imgs: string[]
  /** 1 if the user follows the teacher. */
  is_collect: Loose
  comment_count: Loose
  dates_array: ScheduleDateEntry[]
  /** Send the next two fields when you load the teacher's class times. */
  class_type: Loose
  class_table_id: Loose
  shops: Omit<CampusRecord, 'distance'>[]
}

export interface ScheduleTeacherPaths {
  '/ScheduleTeacher/list': (sent: Paging & { shop_id?: Loose }) => { total: Loose; data: ScheduleTeacherRecord[] }
  '/ScheduleTeacher/detail': (sent: { teacher_id?: Loose; shop_id?: Loose }) => ScheduleTeacherDetail
}

const endpoint = family<ScheduleTeacherPaths>()

export const apiScheduleTeacherList = endpoint('/ScheduleTeacher/list', { login: false })
export const apiScheduleTeacherDetail = endpoint('/ScheduleTeacher/detail', { login: false })
