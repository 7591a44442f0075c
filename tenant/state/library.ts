import type { LessonFileType } from '../../src/common/api/productDetail'
import type { PracticeType, QuestionOption } from '../../src/common/api/question'
import type { Homework } from '../../src/common/api/TrainCamp'

export interface Question {
  id: number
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
  /** What passing it earns. */
  certificate?: { certificate_name: string; cert_img: string }
}

/** Something to do in a clock-in product: its own questions, or an exam. */
export interface ClockTask {
  id: number
  product: number
  daySign?: string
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
  /** The sets of courses, camps, resource packs and clock-in tasks. */
  homework: readonly QuestionSet[]
  courseChapters: readonly CourseChapter[]
  lessons: readonly Lesson[]
  campCourses: readonly CampCourse[]
  clockTasks: readonly ClockTask[]
  /** The products whose questions lie under a watermark. */
  watermarked: readonly number[]
  /** The day on which the daily sets last began their round anew. */
  dailyRoundBegan: string
}
