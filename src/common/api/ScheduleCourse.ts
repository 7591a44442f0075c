import { family, type Untyped } from './endpoint'

export interface ScheduleCoursePaths {
  '/ScheduleCourse/list': Untyped
  '/ScheduleCourse/getMonthCalendar': Untyped
  '/ScheduleCourse/createPoster': Untyped
  '/ScheduleCourse/sure': Untyped
  '/ScheduleCourse/courseList': Untyped
  '/ScheduleCourse/clcPrice': Untyped
  '/ScheduleCourse/collect': Untyped
  '/ScheduleCourse/courseDetail': Untyped
  '/ScheduleCourse/createOrder': Untyped
  '/ScheduleCourse/detail': Untyped
}

const endpoint = family<ScheduleCoursePaths>()

export const apiScheduleCourseList = endpoint('/ScheduleCourse/list', { login: false })
export const apiScheduleCourseGetMonthCalendar = endpoint('/ScheduleCourse/getMonthCalendar', { login: false })
export const apiScheduleCourseCreatePoster = endpoint('/ScheduleCourse/createPoster')
export const apiScheduleCourseSure = endpoint('/ScheduleCourse/sure')
export const apiScheduleCourseCourseList = endpoint('/ScheduleCourse/courseList', { login: false })
export const apiScheduleCourseClcPrice = endpoint('/ScheduleCourse/clcPrice')
export const apiScheduleCourseCollect = endpoint('/ScheduleCourse/collect')
export const apiScheduleCourseCourseDetail = endpoint('/ScheduleCourse/courseDetail', { login: false })
export const apiScheduleCourseCreateOrder = endpoint('/ScheduleCourse/createOrder')
export const apiScheduleCourseDetail = endpoint('/ScheduleCourse/detail', { login: false })
