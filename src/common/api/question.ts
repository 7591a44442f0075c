import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** A user's report of a fault in a question. */
export interface CorrectionRecord {
  type: string
  content: string
  create_time: string
  /** 1 once the tenant has answered, in `replay`. */
  status: Loose
  replay: string
}

export interface PracticeLogRecord {
  id: number
  type_name: string
  name: string
  /** Empty while it hasn't been handed in. */
  sub_time: string
  create_time: string
  total_question: Loose
  correct_num: Loose
}

export interface QuestionPaths {
  '/question/dayPractice': Untyped
  '/question/detail': Untyped
  '/question/answer': Untyped
  '/question/submit': Untyped
  '/question/lastPractice': Untyped
  '/question/aiLikeOrDislike': Untyped
  '/question/createPractice': Untyped
  '/question/getAnswerResult': Untyped
  /** `status` is -1 for all, 0 under way, 1 handed in; an empty `practice_type` stands for all kinds. */
  '/question/practiceLog': (
    sent: Paging & { product_id: Loose; practice_type: Loose; status: Loose },
  ) => PracticeLogRecord[]
  '/question/addCollect': Untyped
  '/question/addNote': Untyped
  '/question/note': Untyped
  '/question/dayPracticeLog': Untyped
  '/question/chapters': Untyped
  '/question/paper': Untyped
  '/question/myWrong': Untyped
  '/question/getPaperQuestion': Untyped
  '/question/rank': Untyped
  '/question/paperRank': Untyped
  '/question/fallibility': Untyped
  '/question/wrongChapters': Untyped
  '/question/myCorrection': (sent: Paging) => CorrectionRecord[]
  '/question/createOrder': Untyped
  '/question/questionNames': Untyped
  '/question/isGoOpenLevel': Untyped
  '/question/joinQuestionLog': Untyped
  /** Makes a bank the user's current one. */
  '/question/joinQuestionLastID': (sent: { id: Loose }) => unknown
  '/question/resetChapterProcess': Untyped
  '/question/getPreventForgetLibs': Untyped
  '/question/getPreventForgetQuestions': Untyped
  '/question/preventForget': Untyped
  '/question/intelligentSet': Untyped
  '/question/chapterQuestion': Untyped
  '/question/checkDayPractice': Untyped
  '/question/correction': Untyped
  '/question/dayPracticeInfoV2': Untyped
  '/question/getAllLibs': Untyped
  '/question/getOnlyChapter': Untyped
  '/question/getPreventForgetChapter': Untyped
  '/question/getWeakQuestions': Untyped
  '/question/getWrongQuestionIds': Untyped
  '/question/index': Untyped
  '/question/intelligent': Untyped
  '/question/noteLike': Untyped
  '/question/paperInfo': Untyped
  /** The kinds of practice that a product offers. */
  '/question/practiceType': (sent: { product_id: Loose }) => { key: string; name: string }[]
  '/question/questionAllById': Untyped
  '/question/aiAnalysis': Untyped
}

const endpoint = family<QuestionPaths>()

export const apiQuestionDayPractice = endpoint('/question/dayPractice')
export const apiQuestionDetail = endpoint('/question/detail')
export const apiQuestionAnswer = endpoint('/question/answer', { delay: 2000 })
export const apiQuestionSubmit = endpoint('/question/submit')
export const apiQuestionLastPractice = endpoint('/question/lastPractice')
export const apiQuestionAiLikeOrDislike = endpoint('/question/aiLikeOrDislike')
export const apiQuestionCreatePractice = endpoint('/question/createPractice')
export const apiQuestionGetAnswerResult = endpoint('/question/getAnswerResult')
export const apiQuestionPracticeLog = endpoint('/question/practiceLog')
export const apiQuestionAddCollect = endpoint('/question/addCollect')
export const apiQuestionAddNote = endpoint('/question/addNote', { delay: 2000 })
export const apiQuestionNote = endpoint('/question/note')
export const apiQuestionDayPracticeLog = endpoint('/question/dayPracticeLog')
export const apiQuestionChapters = endpoint('/question/chapters')
export const apiQuestionPaper = endpoint('/question/paper')
export const apiQuestionMyWrong = endpoint('/question/myWrong')
export const apiQuestionGetPaperQuestion = endpoint('/question/getPaperQuestion')
export const apiQuestionRank = endpoint('/question/rank')
export const apiQuestionPaperRank = endpoint('/question/paperRank')
export const apiQuestionFallibility = endpoint('/question/fallibility')
export const apiQuestionWrongChapters = endpoint('/question/wrongChapters')
export const apiQuestionMyCorrection = endpoint('/question/myCorrection')
export const apiQuestionCreateOrder = endpoint('/question/createOrder')
export const apiQuestionQuestionNames = endpoint('/question/questionNames', { login: false })
export const apiQuestionIsGoOpenLevel = endpoint('/question/isGoOpenLevel')
export const apiQuestionJoinQuestionLog = endpoint('/question/joinQuestionLog')
export const apiQuestionJoinQuestionLastID = endpoint('/question/joinQuestionLastID')
export const apiQuestionResetChapterProcess = endpoint('/question/resetChapterProcess')
export const apiQuestionGetPreventForgetLibs = endpoint('/question/getPreventForgetLibs')
export const apiQuestionGetPreventForgetQuestions = endpoint('/question/getPreventForgetQuestions')
export const apiQuestionPreventForget = endpoint('/question/preventForget')
export const apiQuestionIntelligentSet = endpoint('/question/intelligentSet')
export const apiQuestionChapterQuestion = endpoint('/question/chapterQuestion')
export const apiQuestionCheckDayPractice = endpoint('/question/checkDayPractice')
export const apiQuestionCorrection = endpoint('/question/correction')
export const apiQuestionDayPracticeInfoV2 = endpoint('/question/dayPracticeInfoV2')
export const apiQuestionGetAllLibs = endpoint('/question/getAllLibs')
export const apiQuestionGetOnlyChapter = endpoint('/question/getOnlyChapter')
export const apiQuestionGetPreventForgetChapter = endpoint('/question/getPreventForgetChapter')
export const apiQuestionGetWeakQuestions = endpoint('/question/getWeakQuestions')
export const apiQuestionGetWrongQuestionIds = endpoint('/question/getWrongQuestionIds')
export const apiQuestionIndex = endpoint('/question/index', { login: false })
export const apiQuestionIntelligent = endpoint('/question/intelligent')
export const apiQuestionNoteLike = endpoint('/question/noteLike', { delay: 2000 })
export const apiQuestionPaperInfo = endpoint('/question/paperInfo')
export const apiQuestionPracticeType = endpoint('/question/practiceType')
export const apiQuestionQuestionAllById = endpoint('/question/questionAllById')
export const apiQuestionAiAnalysis = endpoint('/question/aiAnalysis')
