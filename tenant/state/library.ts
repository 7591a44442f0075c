import type { LessonFileType } from '../../src/common/api/productDetail'
import type { PracticeType, QuestionOption } from '../../src/common/api/question'
import type { Homework } from '../../src/common/api/TrainCamp'

export interface Question {
  id: number
  /** `bank` and `chapter` are 0 for the questions of an assessment. */
  bank: number
  chapter: number
  /** The app's code of its type. */
  type: number
  /** Rich text. For a material group, this is the material. */
  stem: string
  options: QuestionOption[]
  /** The keys of the right options, the text of each blank, or a model answer. */
  answer: string[]
  analysis: string
  /** The words that a written answer must contain. */
  keywords?: string[]
  /** For assessments, one number per option: below 0 leans to the dimension's left direction, above 0 to the right. */
  leans?: number[]
  /** For material groups: their questions, and the address of their sound file. */
  children?: Question[]
  voice?: string
  /** The id of the material group that contains it. */
  group?: number
  /** The answers of earlier candidates. */
  past: { answers: number; right: number }
}

export interface Bank {
  /** Its product's. */
  id: number
  /** Who may use it without owning it. */
  openTo?: 'all' | 'members'
  /** The member level that includes this bank. */
  comesWith?: number
}

/** The questions of a practice: a chapter, a daily set, a paper, an exam or a piece of homework. */
export interface QuestionSet {
  id: number
  kind: PracticeType
  /** The bank or other product that it belongs to. */
  product: number
  name: string
  questions: number[]
  /** For chapters: open to users who don't own the product. */
  isTrial?: boolean
}

/** `questions` includes the questions of its sub-chapters. */
export interface Chapter extends QuestionSet {
  kind: 'chapter'
  /** The id of the parent chapter, or 0. */
  parent: number
  isTrial: boolean
}

export interface Paper extends QuestionSet {
  kind: 'exam' | 'practice'
  /** 0 for no limit. */
  minutes: number
  /** Its questions by section, with the points for each question. */
  sections: { name: string; points: number; questions: number[] }[]
  desc?: string
  /** Its price without the bank. With neither `price` nor `forMembers`, the paper is part of its bank. */
  price?: string
  forMembers?: boolean
  /** How many users took it before the server started, and its publication day. */
  sales: number
  published: string
}

/** An exam is also a product and has the same id. */
export interface Exam extends QuestionSet {
  kind: 'professional'
  minutes: number
  shows: { score_show: 0 | 1; topic_show: 0 | 1 | 2 }
  /** How many attempts a user has (0 for no limit), and the seconds between two attempts. */
  attempts: number
  wait: number
  /** When the exam can be taken. */
  period?: [opens: string, closes: string]
  /** For users who pass. */
  certificate?: { certificate_name: string; cert_img: string }
}

/** One end of a dimension, with what the report tells users who lean to it. */
export interface Direction {
  name: string
  mark: string
  meaning: string
  advice: string
}

export interface Dimension {
  name: string
  /** Left, then right. */
  directions: [Direction, Direction]
  questions: number[]
}

/** The summary of an assessment's result. It fits results whose code begins with `marks`. */
export interface Portrait {
  marks: string
  name: string
  text: string
}

/** The app's codes: pay for the assessment, pay afterwards for the analysis, or add the service teacher, who unlocks it. */
export const payModes = { before: 1, after: 2, byService: 3 }

/** An assessment is also a product and has the same id. */
export interface Assessment extends QuestionSet {
  kind: 'assess'
  /** 0 for no limit. */
  minutes: number
  payMode: number
  showsMeanings: boolean
  dimensions: Dimension[]
}

/** The settings of a clock-in product, which has one task a day. */
export interface ClockPlan {
  /** Its product's. */
  id: number
  /** How many missed days a user can make up. */
  tickets: number
  /** The code of its chat group, if it has one. */
  group: string
  /** The reward for users who miss no day. */
  award: string
}

/**
 * The task of one day: written homework, an exam, or otherwise the question set with the same id.
 * A product's tasks are sorted by day.
 */
export interface ClockTask {
  id: number
  product: number
  title: string
  /** A message for users who open the task on its day. */
  tip?: string
  homework?: Homework
  /** The id of the exam. */
  exam?: number
  /** The lowest score that passes the exam. */
  mark?: number
  /** The next day stays locked until the user passes the exam. */
  isGate?: boolean
}

export interface CourseChapter {
  id: number
  product: number
  name: string
}

/** A lesson of a course, a live course or a camp. All periods of a camp share their lessons. */
export interface Lesson {
  id: number
  product: number
  /** 0 if it belongs to no chapter. */
  chapter: number
  name: string
  file_type: LessonFileType
  /** 0 for texts and documents. */
  seconds: number
  /** Open to users who don't own the product. */
  isTrial: boolean
  /** The address of the file. A text lesson has rich text in `content` instead. */
  url: string
  content: string
}

/** A text with numbered blanks to fill in. */
export interface Quiz {
  name: string
  content: string
  input_count: number
  /** The text with the right answers. */
  solution: string
}

/** One day of a camp's period. All periods share the lesson, but each has its own `CampCourse` with its own id. */
export interface CampCourse {
  id: number
  product: number
  period: number
  /** In how many days it opens. */
  opensIn: number
  lesson: Lesson
  tip?: string
  homework?: Homework
  quiz?: Quiz
}

/** Everything to study and to practise. All worlds share one library, so no request may change it. */
export interface Library {
  /** By id, including the questions inside material groups. */
  questions: ReadonlyMap<number, Question>
  banks: readonly Bank[]
  chapters: readonly Chapter[]
  papers: readonly Paper[]
  exams: readonly Exam[]
  assessments: readonly Assessment[]
  portraits: readonly Portrait[]
  /** The question sets of courses, camps, resource packs and clock-in tasks. */
  homework: readonly QuestionSet[]
  courseChapters: readonly CourseChapter[]
  lessons: readonly Lesson[]
  campCourses: readonly CampCourse[]
  clockPlans: readonly ClockPlan[]
  clockTasks: readonly ClockTask[]
  /** The ids of the products whose questions are shown with a watermark. */
  watermarked: readonly number[]
  /** The daily sets go through a bank's questions in rounds. This is the first day of the current round. */
  dailyRoundBegan: string
}
