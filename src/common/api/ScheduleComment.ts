import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** What the lists of reviews call their targets. The form that a review is written in numbers them otherwise. */
export const ReviewTarget = { course: 1, teacher: 2, school: 3 } as const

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
  '/ScheduleComment/add': Untyped
}

const endpoint = family<ScheduleCommentPaths>()

export const apiScheduleCommentList = endpoint('/ScheduleComment/list', { login: false })
export const apiScheduleCommentAdd = endpoint('/ScheduleComment/add')
