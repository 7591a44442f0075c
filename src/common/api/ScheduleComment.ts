import { family } from './endpoint'
import type { Loose, Paging } from './records'

/** The codes of the targets in the lists of reviews. A review that the learner writes has other codes: see `ReviewPart`. */
export const ReviewTarget = { course: 1, teacher: 2, school: 3 } as const

/** One part of a learner's review of a class. `type` 1: the teacher, 2: the course, 3: the school. */
export interface ReviewPart {
  type: 1 | 2 | 3
  /** 1 to 5. */
  score: number
  content: string
  /** At most three addresses. */
  image: string[]
}

export interface ScheduleCommentRecord {
  user: { avatar: string; nickname_two: string }
  create_time: string
  /** 1 to 5. */
  score: Loose
  content: string
  imgs: string[]
}

export interface ScheduleCommentPaths {
  /** `type` is one of ReviewTarget's codes. `total` counts all of the target's reviews. */
  '/ScheduleComment/list': (sent: Paging & { target_id?: Loose; type: Loose }) => {
    total: Loose
    data: ScheduleCommentRecord[]
  }
  '/ScheduleComment/add': (sent: { content: ReviewPart[]; order_id?: Loose }) => unknown
}

const endpoint = family<ScheduleCommentPaths>()

export const apiScheduleCommentList = endpoint('/ScheduleComment/list', { login: false })
export const apiScheduleCommentAdd = endpoint('/ScheduleComment/add', { advice: '评价可能已经发布，请返回查看' })
