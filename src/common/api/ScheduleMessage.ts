import { family, type Untyped } from './endpoint'

export interface ScheduleMessagePaths {
  '/ScheduleMessage/list': Untyped
  '/ScheduleMessage/detail': Untyped
}

const endpoint = family<ScheduleMessagePaths>()

export const apiScheduleMessageList = endpoint('/ScheduleMessage/list')
export const apiScheduleMessageDetail = endpoint('/ScheduleMessage/detail')
