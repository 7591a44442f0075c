import type { PracticeType } from '../../src/common/api/question'

/** One go at some questions. It keeps what was answered; verdicts and scores are worked out when asked for. */
export interface Practice {
  id: number
  kind: PracticeType
  product: number
  /** The id of its question set; 0 when its questions were drawn from all over. */
  target: number
  name: string
  questions: number[]
  /** By question, the latest last. A material group has none, its questions have. */
  answers: Map<number, string[]>
  /** The answered questions that no longer count as progress, their chapter having been reset since. */
  reset: Set<number>
  create_time: string
  /** Empty until it is handed in. */
  sub_time: string
  /** The time spent on it up to the moment `seenAt`. */
  seconds: number
  seenAt: number
}

export interface Note {
  id: number
  question_id: number
  product_id: number
  /** The practice in which it was written, or 0. */
  practice_id: number
  content: string
  isPublic: boolean
  create_time: string
}

/** A collected question, and where it was met. */
export interface Collected {
  question_id: number
  product_id: number
  target_id: number
  practice_id: number
  practice_type: PracticeType
  create_time: string
}
