import { family } from './endpoint'
import type { Loose, Maybe, Paging, WatermarkRecord } from './records'
import type { Homework } from './TrainCamp'

/** The kinds of clock-in tasks: written homework, questions, an exam. */
export const ClockTaskWay = { homework: 1, practice: 2, exam: 3 } as const

/** What is to be done on one day of a clock-in product. */
export interface ClockTaskRecord {
  id: number
  /** The chapter's number. */
  index: Loose
  title: string
  date: string
  /** One of ClockTaskWay's codes. */
  way: Loose
  way_str: string
  question_count?: Loose
  /** The same as a text. */
  extra: string
  /** Joined by commas. */
  question_ids?: string
  /** Of an exam: its total, its questions, and its minutes, 0 for no limit. */
  exam?: Maybe<{ score: Loose; q_number: Loose; answer_time: Loose }>
  /** The exam's product. */
  exam_id?: Loose
  /** 3 when the next chapter opens only above `score`. */
  mode?: Loose
  score?: Loose
  is_unlock: Loose
  /** Why it is locked. */
  unlock_msg: string
  taks_done: Loose
  /** 1 for a day that was missed, which costs one of so many tickets. */
  is_repaire: Loose
  repaire_count: Loose
  /** The user's attempt. `status` is 1 while it is being marked, then 2. */
  my?: Maybe<{ practice_id: Loose; score: Loose; status: Loose }>
}

export interface ClockDayRecord {
  /** None on a day without one; or one whose id is 0. */
  task?: Maybe<ClockTaskRecord>
  is_unlock: Loose
  /** 1 when the user has done all tasks of the product. */
  success: Loose
  /** Something to tell the user. */
  tips?: string
  info: WatermarkRecord & { product: { name: string } }
}

/** What somebody has clocked in with. */
export interface ClockLogRecord {
  id: number
  user: { avatar: string; nickname_two: string }
  sub_time: string
  like: Loose
  is_like: Loose
  clockcontent: { title: string; way: Loose }
  /** Of written homework. */
  content?: string
  file_url?: string[]
  /** Of questions and exams. */
  practice?: Maybe<{
    show_time: string
    q_number: Loose
    score: Loose
    correct_number: Loose
    correct_rate: string
  }>
}

/** A piece of written homework, with what the user has handed in. */
export type ClockHomeworkRecord = Pick<Homework, 'work_content' | 'img_urls' | 'video' | 'audio' | 'my'>

export interface ClockPaths {
  /** One day of a clock-in product; today without a date. */
  '/Clock/info': (sent: { product_id?: Loose; date?: string }) => ClockDayRecord
  '/Clock/all': (sent: Paging & { product_id?: Loose }) => ClockTaskRecord[]
  '/Clock/workInfo': (sent: { content_id?: Loose }) => ClockHomeworkRecord
  /** The files' addresses are joined by commas. Answers the day-sign picture if this closes the day, else nothing. */
  '/Clock/homeWorkSubmit': (sent: { content_id?: Loose; content?: string; file_url?: string }) => string
  /** The user's own records, or everybody's. */
  '/Clock/getExamLog': (sent: Paging & { product_id?: Loose; is_my: 0 | 1 }) => ClockLogRecord[]
  /** The number of days that the user has missed. */
  '/Clock/checkUndo': (sent: { product_id?: Loose }) => number
  '/Clock/signList': (sent: Paging & { product_id?: Loose }) => { cert_url: string }[]
  '/Clock/signInfo': (sent: { product_id?: Loose }) => { str: string }
  /** The code of the class's chat group; empty where there is none. */
  '/Clock/getCourseService': (sent: { product_id?: Loose }) => { qrcode: string }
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
