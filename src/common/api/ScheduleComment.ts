import { family } from './endpoint'
import type { Loose, Paging } from './records'

/** What the lists of reviews call their targets. Who writes one numbers them otherwise: `ReviewPart`. */
export const ReviewTarget = { course: 1, teacher: 2, school: 3 } as const

/** What a learner writes about a class: of the teacher, the course and the school. */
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
export const apiScheduleCommentAdd = endpoint('/ScheduleComment/add')
