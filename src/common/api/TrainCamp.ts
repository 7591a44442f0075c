import { family } from './endpoint'
import type { Loose, Maybe, Paging, WatermarkRecord } from './records'
import type { Lesson } from './study'

/** A lesson in a period of a training camp. */
export interface CampCourse {
  id: number
  title: string
  type_name: string
  material?: Maybe<{ file_type: string; time?: Loose; time_str?: string }>
  /** 1 if it is a trial lesson. */
  is_watch: Loose
}

/** What the user has handed in for a homework. */
export interface HandIn {
  id?: Loose
  /** 1: waiting for the teacher's mark, anything else: marked. */
  status?: Loose
  score?: Loose
  /** The teacher's comment. */
  remark?: string
  content?: string
  file_url?: string[]
  /** Only for homework that consists of questions. */
  practice_id?: Loose
}

/** `work_way` 1: written homework, 2: questions. */
interface Assignment {
  work_way: Loose
  work_content?: string
  /** Joined by commas. */
  question_ids?: string
}

/** Homework that a teacher has set, with its pictures, video and audio. */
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
  /** A short label. */
  extra: string
  /** 1 if there is something to study. */
  is_course: Loose
}

export interface DayLesson extends Omit<CampCourse, 'is_watch'> {
  /** "video", "audio" or "live". */
  course_type: string
  date: string
  homework?: Maybe<Assignment & { my?: Maybe<HandIn> }>
  /** Not empty if the lesson has a quiz. */
  language_points?: string
  start_time?: string
  end_time?: string
  /** 2 if the recording can be played. */
  live_status?: Loose
  live_status_str?: string
  /** 1: the live room is open, 0: it isn't open yet, below 0: it is over. */
  is_join?: Loose
  /** 2: the room uses the vendor's triple template, anything else: the professional one. */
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
  /** On a day off there is no course, or its `id` is 0. */
  course?: Maybe<DayLesson>
}

/** A lesson in one of the three lists of a period. */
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
  /** The name of the period, and the name of the quiz. */
  attr_title: string
  name: string
  /** Rich text. ____#1____ stands for blank 1. */
  content: string
  input_count: Loose
  /** The user's answers, and the text with these answers filled in. */
  user_input: string[]
  user_points: string
  /** The text with the right answers. */
  points: string
}

/** If the homework consists of questions, send only `course_id`. The server has the answers in the practice. */
type HandedIn = { course_id?: Loose } & (
  | { content?: undefined; point_input?: undefined }
  | { content: string; file_url: string; point_input?: undefined }
  | { point_input: string; points: string; content?: undefined }
)

export interface TrainCampPaths {
  '/TrainCamp/course': (sent: Paging & { product_id: Loose; attr_id: Loose }) => CampCourse[]
  '/TrainCamp/log': (sent: { source_id: Loose; time: number }) => unknown
  /**
   * Returns `day_number` days around `day`. Without `day_number`, returns the month of `day`. Without both, the current month.
   */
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
  /** `time` is the length of the lesson. */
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
export const apiTrainCampLog = endpoint('/TrainCamp/log', { changes: false, mask: false })
export const apiTrainCampGetMonthCalendar = endpoint('/TrainCamp/getMonthCalendar')
export const apiTrainCampHomeWorkSubmit = endpoint('/TrainCamp/homeWorkSubmit', { changes: false })
export const apiTrainCampAll = endpoint('/TrainCamp/all')
export const apiTrainCampGetCourseService = endpoint('/TrainCamp/getCourseService')
export const apiTrainCampMyCert = endpoint('/TrainCamp/myCert')
export const apiTrainCampDetail = endpoint('/TrainCamp/detail')
export const apiTrainCampGetDayCourse = endpoint('/TrainCamp/getDayCourse')
export const apiTrainCampGetSource = endpoint('/TrainCamp/getSource')
export const apiTrainCampHomeWork = endpoint('/TrainCamp/homeWork')
export const apiTrainCampPoints = endpoint('/TrainCamp/points')
