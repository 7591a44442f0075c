import type { PracticeType } from '../../src/common/api/question'

/** One attempt at a question set. Only the answers are stored; results and scores are calculated on request. */
export interface Practice {
  id: number
  kind: PracticeType
  product: number
  /** The id of its question set, or 0 if its questions come from several sets. */
  target: number
  name: string
  questions: number[]
  /** By the question's id, the latest answer last. For a material group, the answers belong to the questions inside it. */
  answers: Map<number, string[]>
  /** Answered questions that no longer count as progress, because the user has reset their chapter. */
  reset: Set<number>
  create_time: string
  /** Empty until the user hands the practice in. */
  sub_time: string
  /** The time that the user had spent on it at the moment `seenAt`. */
  seconds: number
  seenAt: number
}

export interface Note {
  id: number
  question_id: number
  product_id: number
  /** The practice in which the user wrote it, or 0. */
  practice_id: number
  content: string
  isPublic: boolean
  create_time: string
}

/** A question that the user has collected, and the practice in which they did so. */
export interface Collected {
  question_id: number
  product_id: number
  target_id: number
  practice_id: number
  practice_type: PracticeType
  create_time: string
}
