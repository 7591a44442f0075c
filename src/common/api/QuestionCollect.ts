import { family } from './endpoint'
import type { PracticeType } from './question'
import type { Chapter } from './questionBank'
import type { Loose, NumberedPage, Paging } from './records'

/** A question in the user's collection, and the practice where they found it. */
export interface CollectedQuestion {
  question_id: number
  question: { question: string }
  /** The chapter's name. */
  chapter: string
  create_time: string
  practice_type: PracticeType
  target_id: Loose
  practice_id: Loose
}

export interface CollectChapter extends Chapter {
  collect_num: Loose
}

type Collection = Paging & { product_id: Loose }

export interface QuestionCollectPaths {
  /** The latest question comes first. With a `chapter_id`, returns only ids. */
  '/QuestionCollect/my': (sent: Collection & { chapter_id?: Loose }) => NumberedPage<CollectedQuestion> | number[]
  '/QuestionCollect/chapters': (sent: Collection & { pid?: Loose; version: 4 }) => {
    list: NumberedPage<CollectChapter>
    power: Loose
  }
}

const endpoint = family<QuestionCollectPaths>()

interface ApiQuestionCollectMy {
  (sent: Collection & { chapter_id: Loose }): Promise<number[]>
  (sent: Collection): Promise<NumberedPage<CollectedQuestion>>
}

export const apiQuestionCollectMy = endpoint('/QuestionCollect/my') as ApiQuestionCollectMy
export const apiQuestionCollectChapters = endpoint('/QuestionCollect/chapters')
