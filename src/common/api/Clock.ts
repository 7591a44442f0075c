import { family } from './endpoint'
import type { Loose, Maybe, Paging, WatermarkRecord } from './records'
import type { Homework } from './TrainCamp'

/** The kinds of clock-in tasks: written homework, questions, an exam. */
export const ClockTaskWay = { homework: 1, practice: 2, exam: 3 } as const

/** The task for one day of a clock-in product. */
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
  /** `question_count` as a text. */
  extra: string
  /** Joined by commas. */
  question_ids?: string
  /** Only for an exam: the total score, the number of questions, and the minutes allowed, or 0 for no limit. */
  exam?: Maybe<{ score: Loose; q_number: Loose; answer_time: Loose }>
  /** The id of the exam's product. */
  exam_id?: Loose
  /** 3: the next chapter opens only if the user scores more than `score`. */
  mode?: Loose
  score?: Loose
  is_unlock: Loose
  /** Why it is locked. */
  unlock_msg: string
  taks_done: Loose
  /** 1 if the user missed this day. Making up for it costs one of their `repaire_count` tickets. */
  is_repaire: Loose
  repaire_count: Loose
  /** The user's attempt. `status` is 1 while it is being marked, then 2. */
  my?: Maybe<{ practice_id: Loose; score: Loose; status: Loose }>
}

export interface ClockDayRecord {
  /** On a day without a task there is none, or its `id` is 0. */
  task?: Maybe<ClockTaskRecord>
  is_unlock: Loose
  /** 1 if the user has done all tasks of the product. */
  success: Loose
  /** A message for the user. */
  tips?: string
  info: WatermarkRecord & { product: { name: string } }
}

/** What a user has handed in for a day. */
export interface ClockLogRecord {
  id: number
  user: { avatar: string; nickname_two: string }
  sub_time: string
  like: Loose
  is_like: Loose
  clockcontent: { title: string; way: Loose }
  /** Only for written homework. */
  content?: string
  file_url?: string[]
  /** Only for questions and exams. */
  practice?: Maybe<{
    show_time: string
    q_number: Loose
    score: Loose
    correct_number: Loose
    correct_rate: string
  }>
}

/** A written homework, with what the user has handed in. */
export type ClockHomeworkRecord = Pick<Homework, 'work_content' | 'img_urls' | 'video' | 'audio' | 'my'>

export interface ClockPaths {
  /** One day of a clock-in product. Without a date, it is today. */
  '/Clock/info': (sent: { product_id?: Loose; date?: string }) => ClockDayRecord
  '/Clock/all': (sent: Paging & { product_id?: Loose }) => ClockTaskRecord[]
  '/Clock/workInfo': (sent: { content_id?: Loose }) => ClockHomeworkRecord
  /**
   * The addresses of the files are joined by commas. If this was the day's last task, returns the address of a picture for the
   * day, and otherwise an empty text.
   */
  '/Clock/homeWorkSubmit': (sent: { content_id?: Loose; content?: string; file_url?: string }) => string
  /** The user's own records, or everybody's. */
  '/Clock/getExamLog': (sent: Paging & { product_id?: Loose; is_my: 0 | 1 }) => ClockLogRecord[]
  /** The number of days that the user has missed. */
  '/Clock/checkUndo': (sent: { product_id?: Loose }) => number
  '/Clock/signList': (sent: Paging & { product_id?: Loose }) => { cert_url: string }[]
  '/Clock/signInfo': (sent: { product_id?: Loose }) => { str: string }
  /** The code of the class's chat group, or an empty text. */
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
