import type { LessonFileType } from '../../src/common/api/productDetail'
import type { PracticeType, QuestionOption } from '../../src/common/api/question'
import type { Homework } from '../../src/common/api/TrainCamp'

export interface Question {
  id: number
  /** Of a test these two are 0. */
  bank: number
  chapter: number
  /** The app's code of its type. */
  type: number
  /** Rich text. A material group's is its material. */
  stem: string
  options: QuestionOption[]
  /** The right keys, the text of each blank, or a model answer. */
  answer: string[]
  analysis: string
  /** What a written answer is graded by. */
  keywords?: string[]
  /** Of a test, an entry for each option: below 0 it leans to its dimension's left direction, above to the right. */
  leans?: number[]
  /** A material group's questions, and the address of what it gives to listen to. */
  children?: Question[]
  voice?: string
  /** The id of the material group that it stands in. */
  group?: number
  /** How the candidates of earlier years did. */
  past: { answers: number; right: number }
}

export interface Bank {
  /** Its product's. */
  id: number
  /** Who may use it besides those who own it. */
  openTo?: 'all' | 'members'
  /** The member level whose holders have it as if they had bought it. */
  comesWith?: number
}

/** What a practice is made of: a chapter, a day's set, a paper, an exam, a piece of homework. */
export interface QuestionSet {
  id: number
  kind: PracticeType
  /** The bank or other product that it belongs to. */
  product: number
  name: string
  questions: number[]
  /** A chapter that is open to who hasn't got its product. */
  isTrial?: boolean
}

/** Its questions include those of its sub-chapters. */
export interface Chapter extends QuestionSet {
  kind: 'chapter'
  /** The chapter that it is a sub-chapter of, or 0. */
  parent: number
  isTrial: boolean
}

export interface Paper extends QuestionSet {
  kind: 'exam' | 'practice'
  /** 0 for no limit. */
  minutes: number
  /** Its questions once more, with the points for each. */
  sections: { name: string; points: number; questions: number[] }[]
  desc?: string
  /** What it costs alone. With neither a price nor `forMembers` it comes with its bank. */
  price?: string
  forMembers?: boolean
  /** How many took it before the world began, and the day that it came out. */
  sales: number
  published: string
}

/** An exam is a product of its own, and has that product's id. */
export interface Exam extends QuestionSet {
  kind: 'professional'
  minutes: number
  shows: { score_show: 0 | 1; topic_show: 0 | 1 | 2 }
  /** How often it can be sat, 0 for as often as one likes, and the seconds to wait in between. */
  attempts: number
  wait: number
  /** The moments between which it can be sat. */
  period?: [opens: string, closes: string]
  /** What passing it earns. */
  certificate?: { certificate_name: string; cert_img: string }
}

/** One end of a dimension, and what a report says to who leans there. */
export interface Direction {
  name: string
  mark: string
  meaning: string
  advice: string
}

export interface Dimension {
  name: string
  /** The left one and the right one. */
  directions: [Direction, Direction]
  questions: number[]
}

/** What a test's result comes down to, by the marks that its code begins with. */
export interface Portrait {
  marks: string
  name: string
  text: string
}

/** The app's codes for what a test costs: itself, its analysis, or a word with the service, who opens that. */
export const payModes = { before: 1, after: 2, byService: 3 }

/** A test is a product of its own, and has that product's id. */
export interface Assessment extends QuestionSet {
  kind: 'assess'
  /** 0 for no limit. */
  minutes: number
  payMode: number
  showsMeanings: boolean
  dimensions: Dimension[]
}

/** How a clock-in product is followed, a task a day. */
export interface ClockPlan {
  /** Its product's. */
  id: number
  /** So many missed days can be made up. */
  tickets: number
  /** The code of its chat group, if it has one. */
  group: string
  /** What whoever misses no day gets from the tenant, if anything. */
  award: string
}

/**
 * What a clock-in product asks for on one day: written homework, an exam, or else the questions of the set with its id.
 * A product's tasks stand in the order of their days.
 */
export interface ClockTask {
  id: number
  product: number
  title: string
  /** Something to tell whoever comes on that day. */
  tip?: string
  homework?: Homework
  /** The exam's product. */
  exam?: number
  /** What passes the exam. */
  mark?: number
  /** The next day opens only above that mark. */
  isGate?: boolean
}

export interface CourseChapter {
  id: number
  product: number
  name: string
}

/** Of a course, a live course or a camp, whose periods all have the same. */
export interface Lesson {
  id: number
  product: number
  /** 0 outside all chapters. */
  chapter: number
  name: string
  file_type: LessonFileType
  /** 0 for what is read. */
  seconds: number
  /** Open to who hasn't got its product. */
  isTrial: boolean
  /** The address of what is played or opened; a text has its rich text instead. */
  url: string
  content: string
}

/** A text with numbered blanks. */
export interface Quiz {
  name: string
  content: string
  input_count: number
  /** The text with the right answers. */
  solution: string
}

/** What a camp's period teaches on one of its days. Its lesson is that of all periods, its id is its own. */
export interface CampCourse {
  id: number
  product: number
  period: number
  /** It opens so many days from today. */
  opensIn: number
  lesson: Lesson
  tip?: string
  homework?: Homework
  quiz?: Quiz
}

/** All that there is to study and to practise. No request changes it, so that the worlds can share one. */
export interface Library {
  /** By their ids, those within material groups too. */
  questions: ReadonlyMap<number, Question>
  banks: readonly Bank[]
  chapters: readonly Chapter[]
  papers: readonly Paper[]
  exams: readonly Exam[]
  assessments: readonly Assessment[]
  portraits: readonly Portrait[]
  /** The sets of courses, camps, resource packs and clock-in tasks. */
  homework: readonly QuestionSet[]
  courseChapters: readonly CourseChapter[]
  lessons: readonly Lesson[]
  campCourses: readonly CampCourse[]
  clockPlans: readonly ClockPlan[]
  clockTasks: readonly ClockTask[]
  /** The products whose questions lie under a watermark. */
  watermarked: readonly number[]
  /** The day on which the daily sets last began their round anew. */
  dailyRoundBegan: string
}
