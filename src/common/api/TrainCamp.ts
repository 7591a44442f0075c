import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** A lesson of a camp's period. */
export interface CampCourse {
  id: number
  title: string
  type_name: string
  material?: { file_type: string; time?: Loose; time_str?: string } | null
  /** 1 for a trial lesson. */
  is_watch: Loose
}

export interface TrainCampPaths {
  '/TrainCamp/course': (sent: Paging & { product_id: Loose; attr_id: Loose }) => CampCourse[]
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
