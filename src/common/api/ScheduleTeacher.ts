import { family, type Untyped } from './endpoint'

export interface ScheduleTeacherPaths {
  '/ScheduleTeacher/list': Untyped
  '/ScheduleTeacher/detail': Untyped
}

const endpoint = family<ScheduleTeacherPaths>()

export const apiScheduleTeacherList = endpoint('/ScheduleTeacher/list', { login: false })
export const apiScheduleTeacherDetail = endpoint('/ScheduleTeacher/detail', { login: false })
