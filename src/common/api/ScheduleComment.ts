import { family, type Untyped } from './endpoint'

export interface ScheduleCommentPaths {
  '/ScheduleComment/list': Untyped
  '/ScheduleComment/add': Untyped
}

const endpoint = family<ScheduleCommentPaths>()

export const apiScheduleCommentList = endpoint('/ScheduleComment/list', { login: false })
export const apiScheduleCommentAdd = endpoint('/ScheduleComment/add')
