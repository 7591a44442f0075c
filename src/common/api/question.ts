import type { AssessDimension } from './AssessAnalysis'
import { family, type CallOptions } from './endpoint'
import type { Loose, Maybe, Paging } from './records'

/**
 * The kinds of practice. "exam" is a mock exam in a question bank, "practice" a past paper, and "professional" an exam that is
 * sold as a product.
 */
export type PracticeType =
  | 'day'
  | 'chapter'
  | 'course'
  | 'fallibility'
  | 'wrong'
  | 'exam'
  | 'practice'
  | 'professional'
  | 'traincamp'
  | 'clockproduct'
  | 'packquestion'
  | 'intelligent'
  | 'weak'
  | 'preventforget'
  | 'assess'

/** The keys of the chosen options, the texts of the blanks, or one written text. A finished material group has [1]. */
export type Answer = Loose[]

export interface QuestionOption {
  id: Loose
  /** The letter of the option, which is also its key in an answer. A true-or-false question has "t" and "f". */
  k: string
  c: string
}

/** A question inside a material group has only the fields above the empty line. */
export interface QuestionRecord {
  id: number
  /**
   * 1: single choice; 2: multiple choice; 3: true or false; 4, 6, 7: written; 5: fill-in; 8: indefinite choice; 9: material
   * group.
   */
  type: Loose
  question: string
  /** A fill-in question has one option for each blank. */
  options: QuestionOption[]
  answer: Answer
  analyze: string
  /** Only if the request names a practice in which the user has answered the question. */
  user_answer?: Maybe<{ answer: Answer }>
  right_rate: Loose
  answer_count: Loose

  /** 1 when the user may read the analysis. */
  analyze_power?: Loose
  /** 0: not bought, 1: open, 2: for members. */
  power?: Loose
  is_collect?: Loose
  is_prvent_forget?: Loose
  ai_like_num?: Loose
  ai_dislike_num?: Loose
  /** The user's vote on the AI's analysis. 1: useful, 2: useless. */
  ai_user_like_log?: Loose
  /** Above 0 for a material group. Only a material group has the next three fields. */
  material_id?: Loose
  material?: string
  question_voice?: string
  children?: QuestionRecord[]
}

export interface PracticeHandle {
  practice_id: number
  is_ai_btn: Loose
}

interface NewPractice {
  product_id?: Loose
  practice_type?: PracticeType
  target_id?: Loose
  /** Empty or left out if the target has its own questions. */
  question_ids?: Loose[] | ''
  mode?: 'random' | 'sort'
}

export interface PaperSection {
  name: string
  score: Loose
  children: { question_id: number; score: Loose; material_id: Loose; index?: number }[]
}

export interface GivenAnswer {
  question_id: Loose
  answer_arr: Answer
  is_correct: Loose
}

export interface LastPracticeRecord<Questions = number[]> {
  /** Above 0 if there is a practice to resume. */
  practice_id: number
  /** 0 while it is unfinished. */
  status: Loose
  name: string
  is_ai_btn: Loose
  /** For a paper, its sections. */
  question_ids: Questions
  detail: GivenAnswer[]
  last_question_id: Loose
  /** How many seconds the user has used so far. */
  answer_time: Loose
  target_id?: Loose
}

/** The user's answer to one question of a practice, and whether it is right. */
export interface Outcome {
  qmain: { material_id: Loose; type: Loose }
  answer_arr: Answer
  is_correct: Loose
}

export interface OutcomeSection {
  name: string
  children: { id: Loose; detail: Outcome & { index: number } }[]
}

/**
 * The result of a practice. The app also asks for that of an unfinished one, to learn what the user has answered on other devices. If
 * the server refuses, the app asks `/question/detail` about each answer that the phone hasn't sent yet.
 */
export interface PracticeResult {
  id: number
  practice_title: string
  practice_type: PracticeType
  lib_id: number
  target_id: Loose
  day: string
  question_ids: number[]
  is_ai_btn: Loose
  /** Empty until the practice is handed in. */
  sub_time: string
  /** -1 if there is no score yet. `extra` then says why. */
  score: Loose
  total_score: Loose
  total_question: Loose
  correct_num: Loose
  correct_rate: Loose
  correct_rate_all: Loose
  exam_time: string
  /** For a paper, its sections. For an assessment, its dimensions. */
  detail: Outcome[] | OutcomeSection[] | AssessDimension[]
  /** Only for an exam product. `topic_show` 1: show the questions, 2: show them once `status` is 3. */
  exam?: { score_show: Loose; topic_show: Loose }
  extra?: string
  status?: Loose
}

export interface QuestionNote {
  id: number
  question_id: number
  content: string
  is_public: Loose
  /** `self` is 1 if the user has written the note, `is_like` if they like it. */
  self: Loose
  is_like: Loose
  like: Loose
  create_time: string
  user: { avatar: string; nickname_two: string }
}

export interface AiAnalysisResult {
  analyze: string
  /** The words to mark in the answer, joined by "、". */
  keyword: string
  point: Loose
  /** 0 if the answer wasn't graded. */
  total_point: Loose
}

export interface PaperRankRow {
  rank_number: Loose
  user: { avatar: string; nickname_two: string }
  is_my: Loose
  rank_score: Loose
}

/** A user's report of a mistake in a question. */
export interface CorrectionRecord {
  type: string
  content: string
  create_time: string
  /** 1 once the tenant has answered. The answer is in `replay`. */
  status: Loose
  replay: string
}

export interface PracticeLogRecord {
  id: number
  type_name: string
  name: string
  /** Empty until the practice is handed in. */
  sub_time: string
  create_time: string
  total_question: Loose
  correct_num: Loose
  score: Loose
  /** In percent. */
  correct_rate: Loose
}

export interface QuestionPaths {
  /** The daily practice of a question bank for one day. */
  '/question/dayPractice': (sent: { id?: Loose; day: string }) => { id: number; name: string; question_ids: number[] }
  '/question/detail': (sent: { question_id?: Loose; practice_id?: Loose; mode: string }) => QuestionRecord
  '/question/answer': (sent: { question_id: Loose; practice_id: Loose; answer: Answer }) => { is_correct: Loose }
  '/question/submit': (sent: { practice_id: Loose }) => { certificate_img?: string } | null
  '/question/lastPractice': (sent: {
    target_id?: Loose
    target_ids?: string
    mode: 'sort'
    practice_type?: PracticeType
  }) => LastPracticeRecord<number[] | PaperSection[]>
  '/question/aiLikeOrDislike': (sent: { question_id: Loose; like_type: 1 | 2 }) => unknown
  /** Without `version`, returns only the id. */
  '/question/createPractice': (sent: NewPractice & { version?: 2 }) => PracticeHandle | number
  '/question/getAnswerResult': (sent: { practice_id?: Loose }) => PracticeResult
  /** `status` -1: all, 0: unfinished, 1: handed in. An empty `practice_type` means all kinds. */
  '/question/practiceLog': (
    sent: Paging & { product_id?: Loose; practice_type?: Loose; status?: Loose; target_id?: Loose },
  ) => PracticeLogRecord[]
  /** Adds a question to the user's collection, or removes it. */
  '/question/addCollect': (sent: {
    question_id: Loose
    practice_type?: PracticeType
    target_id?: Loose
    product_id?: Loose
    practice_id: Loose
  }) => unknown
  /** With a `note_id` above 0, changes that note. */
  '/question/addNote': (sent: {
    question_id: Loose
    content: string
    is_public: Loose
    product_id?: Loose
    note_id?: Loose
  }) => unknown
  '/question/note': (sent: Paging & { question_id: Loose }) => QuestionNote[]
  /** The questions that the user got wrong in one practice or in a question bank. */
  '/question/myWrong': (sent: {
    practice_id?: Loose
    product_id?: Loose
    type?: Loose
  }) => { question_id: number; practice_id: Loose; practice_type: PracticeType }[]
  /** `test_time` is in minutes. */
  '/question/getPaperQuestion': (sent: { paper_id?: Loose }) => {
    paper_id: number
    paper: { title: string; type: PracticeType; test_time: Loose }
    index: PaperSection[]
  }
  '/question/paperRank': (sent: { product_id?: Loose; paper_id: Loose; practice_type: 'practice' }) => PaperRankRow[]
  '/question/fallibility': (sent: { product_ids?: Loose; count: number; version: 2 }) => {
    name: string
    question_ids: number[]
  }
  '/question/myCorrection': (sent: Paging) => CorrectionRecord[]
  /** Makes a bank the user's current one. */
  '/question/joinQuestionLastID': (sent: { id: Loose }) => unknown
  /** Adds a question to the anti-forgetting list, or removes it. */
  '/question/preventForget': (sent: { question_id: Loose; lib_id?: Loose }) => unknown
  '/question/chapterQuestion': (sent: { chapter_id?: Loose; count: number; mode: 'random' | 'sort'; type: number }) => {
    name: string
    question_ids: number[]
  }
  '/question/correction': (sent: { question_id?: Loose; type: string; content: string }) => unknown
  '/question/getWrongQuestionIds': (sent: { chapter_id?: Loose; count: number }) => number[]
  /** Likes a note, or removes the like. */
  '/question/noteLike': (sent: { note_id: Loose }) => unknown
  /** The kinds of practice that a product offers. */
  '/question/practiceType': (sent: { product_id: Loose }) => { key: string; name: string }[]
  '/question/aiAnalysis': (sent: {
    question_id: Loose
    practice_id: Loose
    answer: string
    force?: 0 | 1
  }) => AiAnalysisResult
}

const endpoint = family<QuestionPaths>()

interface ApiQuestionCreatePractice {
  (sent: NewPractice & { version: 2 }): Promise<PracticeHandle>
  (sent: NewPractice): Promise<number>
}

type LastPracticeQuery = Parameters<QuestionPaths['/question/lastPractice']>[0]

interface ApiQuestionLastPractice {
  (
    sent: LastPracticeQuery & { practice_type: 'exam' },
    options?: CallOptions,
  ): Promise<LastPracticeRecord<PaperSection[]>>
  (sent: LastPracticeQuery): Promise<LastPracticeRecord>
}

export const apiQuestionDayPractice = endpoint('/question/dayPractice')
export const apiQuestionDetail = endpoint('/question/detail')
export const apiQuestionAnswer = endpoint('/question/answer', { delay: 2000 })
export const apiQuestionSubmit = endpoint('/question/submit')
export const apiQuestionLastPractice = endpoint('/question/lastPractice') as ApiQuestionLastPractice
export const apiQuestionAiLikeOrDislike = endpoint('/question/aiLikeOrDislike', { changes: false })
export const apiQuestionCreatePractice = endpoint('/question/createPractice') as ApiQuestionCreatePractice
export const apiQuestionGetAnswerResult = endpoint('/question/getAnswerResult')
export const apiQuestionPracticeLog = endpoint('/question/practiceLog')
export const apiQuestionAddCollect = endpoint('/question/addCollect', { changes: true })
export const apiQuestionAddNote = endpoint('/question/addNote', { recordedIn: '我的笔记', delay: 2000 })
export const apiQuestionNote = endpoint('/question/note', { mask: false })
export const apiQuestionMyWrong = endpoint('/question/myWrong')
export const apiQuestionGetPaperQuestion = endpoint('/question/getPaperQuestion')
export const apiQuestionPaperRank = endpoint('/question/paperRank')
export const apiQuestionFallibility = endpoint('/question/fallibility')
export const apiQuestionMyCorrection = endpoint('/question/myCorrection')
export const apiQuestionJoinQuestionLastID = endpoint('/question/joinQuestionLastID', { changes: false })
export const apiQuestionPreventForget = endpoint('/question/preventForget', { changes: true })
export const apiQuestionChapterQuestion = endpoint('/question/chapterQuestion')
export const apiQuestionCorrection = endpoint('/question/correction', { recordedIn: '我的纠错' })
export const apiQuestionGetWrongQuestionIds = endpoint('/question/getWrongQuestionIds')
export const apiQuestionNoteLike = endpoint('/question/noteLike', { changes: true, delay: 2000 })
export const apiQuestionPracticeType = endpoint('/question/practiceType')
export const apiQuestionAiAnalysis = endpoint('/question/aiAnalysis')
