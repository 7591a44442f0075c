/** The paths that load the contents of a question bank, and the user's progress in it. */
import { family } from './endpoint'
import type { Link } from './indexFamily'
import type { Loose, Maybe, NumberedPage, Paging, PaymentResult, PayType, ProductSummary } from './records'

/** Whether the user can open a question bank or a paper. */
export const AccessCode = { closed: 0, open: 1, forMembers: 2, soldAlone: 3 } as const

/** The privileges that a member level can include. `chapters` also covers wrong and collected questions. */
export const PrivilegeCode = { mockExams: 2, chapters: 4, trainings: 6 } as const

export interface BankEntry {
  id: number
  name: string
  /** Whether the bank has a tab. The server sends 1, and the app writes true when the user has chosen the bank. */
  is_select: Loose | boolean
}

/** A question bank from which a training can take its questions. */
export interface ScopeBank {
  id: number
  name: string
  power: Loose
}

/** The fields that a chapter has in every tree of chapters. */
export interface Chapter {
  id: number
  name: string
  sub_chapter_count: Loose
}

export interface ChapterRecord extends Chapter {
  qnumber: Loose
  practice_number: Loose
  right_rate: Loose
  /** 1: also open to users who don't have the question bank. */
  is_trial: Loose
  main_color: string
}

export interface WrongChapter extends Chapter {
  /** How many wrong questions are left, and how many the user has answered correctly since. */
  wrong_num: Loose
  wrong_practice_num: Loose
}

/** An entry in the grid of the question-bank tab. With `type` 4, its `id` stands for a page of the study centre. */
export interface BankNavItem extends Link {
  name: string
  icon: string
  pageInfo: NonNullable<Link['pageInfo']> & { type: Loose; id: Loose }
}

/** An exam or a clock-in product that the user can take after studying. */
export interface BankTask {
  product_id: number
  sale_price: Loose
  product: Omit<ProductSummary, 'sale_price'>
}

export interface BankHome {
  test_info?: Maybe<{ name: string; diff_day: Loose }>
  nav: BankNavItem[]
  /** The two ranks are the percentage of users who did worse. The other values are for today. */
  statistics: { count_rank: Loose; rate_rank: Loose; total_count: Loose; right_count: Loose; rate: Loose }
  /** The member levels that open this bank. */
  rec_levels: { id: Loose; name: string }[]
  recommend_list: ProductSummary[]
  task_clock: BankTask[]
  task_exams: BankTask[]
  /** Only the first ten. */
  chapters: ChapterRecord[]
  new_power: Loose
  prevent_forget_power: Loose
}

export interface PracticeDayEntry {
  full_date: string
  done: Loose
  /** 1 if the user has chosen this day to make up for a missed practice. */
  replacement: Loose
  /** Empty if there is no practice. */
  practice_id: Loose
  is_today?: Loose
}

export interface DayPracticeInfo {
  continuous_clock_num: Loose
  total_clock_num: Loose
  today_practice_count: Loose
  practice_id: Loose
  monthDayData: PracticeDayEntry[]
}

export interface DayPracticeLogItem {
  id: number
  name: string
  q_number: Loose
  day: string
}

export interface PaperRecord {
  id: number
  title: string
  desc: string
  total_count: Loose
  total_point: Loose
  pass_point: Loose
  /** In minutes. 0 means no limit. */
  test_time: Loose
  power: Loose
  /** 2 if the paper is sold separately. */
  price_type: Loose
  price: Loose
}

export interface PaperInfo extends PaperRecord {
  lib_id: number
  qtypes: { typename: string; count: Loose }[]
}

export interface PaperOrder {
  order_by: 'id' | 'sale_number' | 'create_time' | 'price'
  sort: 'asc' | 'desc'
}

export interface BankRankRow {
  /** 0 if the user isn't ranked. */
  rank_number: Loose
  correct_count: Loose
  user: { avatar: string; nickname_two: string }
}

export interface ChapterQuery {
  product_id: Loose
  /** Loads the sub-chapters of this chapter. */
  pid?: Loose
  page: number
}

export interface QuestionBankPaths {
  '/question/questionNames': (sent: { id?: Loose; cat_id: 0 }) => { list: Maybe<BankEntry[]> }
  /** Saves the order of the user's question banks, and which of them are hidden. */
  '/question/joinQuestionLog': (sent: { id: Loose; content: BankEntry[] }) => unknown
  '/question/index': (sent: { id: Loose; version: 2; page: 1 }) => BankHome
  /** Returns 0 if the user's level doesn't include this privilege. */
  '/question/isGoOpenLevel': (sent: { key: number }) => Loose

  /** Returns ten chapters per page. With version 3, only the list. */
  '/question/chapters': (
    sent: ChapterQuery & { version: 3 | 4 },
  ) => ChapterRecord[] | { list: Maybe<ChapterRecord[]>; power: Loose }
  '/question/resetChapterProcess': (sent: { chapter_id: Loose }) => unknown
  '/question/wrongChapters': (sent: ChapterQuery & Paging) => { list: NumberedPage<WrongChapter>; power: Loose }

  /** An empty `month` means the current month. */
  '/question/dayPracticeInfoV2': (sent: { id: Loose; month: string }) => DayPracticeInfo
  '/question/checkDayPractice': (sent: { id: Loose; day: string }) => { canPractice: Loose }
  '/question/dayPracticeLog': (sent: Paging & { id?: Loose }) => DayPracticeLogItem[]

  /** Returns the mock exams, or the past papers if `type` is set. */
  '/question/paper': (sent: Paging & Partial<PaperOrder> & { product_id?: Loose; type?: 'practice' }) => PaperRecord[]
  '/question/paperInfo': (sent: { id?: Loose }) => PaperInfo
  '/question/createOrder': (sent: { paper_id: Loose; pay_type: PayType; isgzh?: 0 }) => PaymentResult

  '/question/getAllLibs': () => ScopeBank[]
  '/question/questionAllById': (sent: { lib_id?: Loose }) => ScopeBank[]
  '/question/getWeakQuestions': (sent: { limit: number; lib_ids: string }) => number[]
  '/question/getPreventForgetLibs': () => { id: number; name: string; q_count: Loose }[]
  '/question/getPreventForgetChapter': (sent: { lib_id: Loose }) => { name: string; q_count: Loose }[]
  '/question/getPreventForgetQuestions': (sent: { limit?: number }) => number[]
  '/question/getOnlyChapter': (sent: { lib_id?: Loose }) => { id: number; name: string }[]
  /** Loads or saves the chapters that the user has chosen for this training, joined by commas. */
  '/question/intelligentSet': (sent: { product_id?: Loose; type: 'get' | 'set'; chapter_ids?: string }) => string
  '/question/intelligent': (sent: { lib_id?: Loose; chapter_ids: string; limit: number; version: 2 }) => number[]

  '/question/rank': (sent: { product_id?: Loose; type: 'correct_count'; limit: number }) => {
    list: Maybe<BankRankRow[]>
    my?: Maybe<Partial<BankRankRow>>
  }
}

const endpoint = family<QuestionBankPaths>()

interface ApiQuestionChapters {
  (sent: ChapterQuery & { version: 3 }, options?: { mask?: boolean }): Promise<ChapterRecord[]>
  (sent: ChapterQuery & { version: 4 }): Promise<{ list: Maybe<ChapterRecord[]>; power: Loose }>
}

export const apiQuestionDayPracticeLog = endpoint('/question/dayPracticeLog')
export const apiQuestionChapters = endpoint('/question/chapters') as ApiQuestionChapters
export const apiQuestionPaper = endpoint('/question/paper')
export const apiQuestionRank = endpoint('/question/rank')
export const apiQuestionWrongChapters = endpoint('/question/wrongChapters')
export const apiQuestionCreateOrder = endpoint('/question/createOrder', { mask: false, recordedIn: '试卷是否已开通' })
export const apiQuestionQuestionNames = endpoint('/question/questionNames', { login: false })
export const apiQuestionIsGoOpenLevel = endpoint('/question/isGoOpenLevel')
export const apiQuestionJoinQuestionLog = endpoint('/question/joinQuestionLog', { changes: false })
export const apiQuestionResetChapterProcess = endpoint('/question/resetChapterProcess', { changes: true })
export const apiQuestionGetPreventForgetLibs = endpoint('/question/getPreventForgetLibs')
export const apiQuestionGetPreventForgetQuestions = endpoint('/question/getPreventForgetQuestions')
export const apiQuestionIntelligentSet = endpoint('/question/intelligentSet')
export const apiQuestionCheckDayPractice = endpoint('/question/checkDayPractice')
export const apiQuestionDayPracticeInfoV2 = endpoint('/question/dayPracticeInfoV2')
export const apiQuestionGetAllLibs = endpoint('/question/getAllLibs')
export const apiQuestionGetOnlyChapter = endpoint('/question/getOnlyChapter')
export const apiQuestionGetPreventForgetChapter = endpoint('/question/getPreventForgetChapter')
export const apiQuestionGetWeakQuestions = endpoint('/question/getWeakQuestions')
export const apiQuestionIndex = endpoint('/question/index', { login: false })
export const apiQuestionIntelligent = endpoint('/question/intelligent')
export const apiQuestionPaperInfo = endpoint('/question/paperInfo')
export const apiQuestionQuestionAllById = endpoint('/question/questionAllById')
