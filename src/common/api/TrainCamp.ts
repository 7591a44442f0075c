import { family, type Untyped } from './endpoint'
import type { Loose } from './records'

export interface TrainCampPaths {
  '/TrainCamp/course': Untyped
  '/TrainCamp/log': Untyped
  '/TrainCamp/getMonthCalendar': Untyped
  '/TrainCamp/homeWorkSubmit': (sent: { course_id?: Loose }) => unknown
  '/TrainCamp/all': Untyped
  '/TrainCamp/getCourseService': Untyped
  '/TrainCamp/myCert': Untyped
  '/TrainCamp/detail': Untyped
  '/TrainCamp/getDayCourse': Untyped
  '/TrainCamp/getSource': Untyped
  '/TrainCamp/homeWork': Untyped
  '/TrainCamp/points': Untyped
}

const endpoint = family<TrainCampPaths>()

export const apiTrainCampCourse = endpoint('/TrainCamp/course')
export const apiTrainCampLog = endpoint('/TrainCamp/log', { mask: false })
export const apiTrainCampGetMonthCalendar = endpoint('/TrainCamp/getMonthCalendar')
export const apiTrainCampHomeWorkSubmit = endpoint('/TrainCamp/homeWorkSubmit')
export const apiTrainCampAll = endpoint('/TrainCamp/all')
export const apiTrainCampGetCourseService = endpoint('/TrainCamp/getCourseService')
export const apiTrainCampMyCert = endpoint('/TrainCamp/myCert')
export const apiTrainCampDetail = endpoint('/TrainCamp/detail')
export const apiTrainCampGetDayCourse = endpoint('/TrainCamp/getDayCourse')
export const apiTrainCampGetSource = endpoint('/TrainCamp/getSource')
export const apiTrainCampHomeWork = endpoint('/TrainCamp/homeWork')
export const apiTrainCampPoints = endpoint('/TrainCamp/points')
