import { family } from './endpoint'
import type { Loose, Maybe, Paging, WatermarkRecord } from './records'
import type { Lesson } from './study'

/** A lesson of a camp's period. */
export interface CampCourse {
  id: number
  title: string
  type_name: string
  material?: Maybe<{ file_type: string; time?: Loose; time_str?: string }>
  /** 1 for a trial lesson. */
  is_watch: Loose
}

/** What the user has handed in of a piece of homework. */
export interface HandIn {
  id?: Loose
  /** 1 waits for its marking, anything else is marked. */
  status?: Loose
  score?: Loose
  /** The teacher's. */
  remark?: string
  content?: string
  file_url?: string[]
  /** Of homework that is made of questions. */
  practice_id?: Loose
}

/** `work_way` is 1 for homework that is written, and 2 for questions. */
interface Assignment {
  work_way: Loose
  work_content?: string
  /** Joined by commas. */
  question_ids?: string
}

/** What a teacher has given out, with the pictures, the film and the sound that belong to it. */
export interface Homework extends Assignment {
  img_urls?: string[]
  video?: Maybe<{ url: string }>
  audio?: Maybe<{ url: string; last_time?: Loose; original_name?: string }>
  my?: Maybe<HandIn>
}

export interface CampDay {
  full_date: string
  day: Loose
  week: string
  is_today: Loose
  /** A short mark. */
  extra: string
  /** 1 when there is something to study. */
  is_course: Loose
}

export interface DayLesson extends Omit<CampCourse, 'is_watch'> {
  /** "video", "audio" or "live". */
  course_type: string
  date: string
  homework?: Maybe<Assignment & { my?: Maybe<HandIn> }>
  /** Any text means that there is a quiz. */
  language_points?: string
  start_time?: string
  end_time?: string
  /** 2 when the recording can be played. */
  live_status?: Loose
  live_status_str?: string
  /** 1 the room is open, 0 it will be, below that it is over. */
  is_join?: Loose
  /** 2 has the vendor's triple template, anything else its professional one. */
  type?: Loose
  student_code?: string
  live_room_id?: Loose
}

export interface CampDayCourse {
  is_unlock: Loose
  unlock_msg: string
  tip?: string
  done_count: Loose
  /** 1 for each part that is done: lesson, homework, quiz. */
  study_done_info: { studynum: Loose; homeword: Loose; languagenum: Loose }
  product: WatermarkRecord
  /** None on a day off, or one whose id is 0. */
  course?: Maybe<DayLesson>
}

/** A period's lesson as its three lists tell of it. */
export interface CampListRow extends Omit<CampCourse, 'is_watch'> {
  course_type: string
  date: string
  is_unlock: Loose
  unlock_msg: string
  product_id: Loose
  product_attr_id: Loose
  course_status_done: Loose
  course_status_str: string
  homework?: Maybe<Assignment>
  my?: Maybe<HandIn>
  status_str: string
  waterinfo?: WatermarkRecord
  language_points?: string
  points_status_done: Loose
}

export interface CampQuiz {
  /** The period's name, and the quiz's. */
  attr_title: string
  name: string
  /** Rich text. Blank 1 stands in it as ____#1____. */
  content: string
  input_count: Loose
  /** What the user has handed in, and the text with that filled in. */
  user_input: string[]
  user_points: string
  /** The text with the right answers. */
  points: string
}

/** `course_id` alone hands in questions, which the practice holds. */
type HandedIn = { course_id?: Loose } & (
  | { content?: undefined; point_input?: undefined }
  | { content: string; file_url: string; point_input?: undefined }
  | { point_input: string; points: string; content?: undefined }
)

export interface TrainCampPaths {
  '/TrainCamp/course': (sent: Paging & { product_id: Loose; attr_id: Loose }) => CampCourse[]
  '/TrainCamp/log': (sent: { source_id: Loose; time: number }) => unknown
  /** A run of so many days around one, or the month that a day stands in; the present month without any. */
  '/TrainCamp/getMonthCalendar': (sent: { attr_id: Loose; day?: string; day_number?: number }) => CampDay[]
  '/TrainCamp/homeWorkSubmit': (sent: HandedIn) => unknown
  '/TrainCamp/all': (sent: Paging & { attr_id: Loose }) => CampListRow[]
  '/TrainCamp/getCourseService': (sent: { product_attr_id: Loose }) => { qrcode: string }
  '/TrainCamp/myCert': (sent: { attr_id: Loose }) => { enrol_cert: string; graduate_cert: string }
  '/TrainCamp/detail': (sent: { product_id: Loose; attr_id: Loose }) => {
    name: string
    stage_str: string
    open_start_str: string
    open_end_str: string
    product: { name: string }
  }
  '/TrainCamp/getDayCourse': (sent: { day: string; product_id: Loose; attr_id: Loose }) => CampDayCourse
  /** `time` is how long the lesson lasts. */
  '/TrainCamp/getSource': (sent: { id: Loose; attr_id: Loose; product_id: Loose }) => {
    id: Loose
    material: Lesson & { time: Loose }
    study?: Maybe<{ last_time: Loose }>
  }
  '/TrainCamp/homeWork': (sent: { course_id: Loose }) => Homework
  '/TrainCamp/points': (sent: { course_id: Loose }) => CampQuiz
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
