import { family } from './endpoint'
import type { ClockNoticeRecord, NoticeDetail } from './KnowStoreMessage'
import type { Loose, Paging } from './records'

export interface ScheduleMessagePaths {
  '/ScheduleMessage/list': (sent: Paging) => ClockNoticeRecord[]
  /** Marks the message as read. */
  '/ScheduleMessage/detail': (sent: { id?: Loose }) => NoticeDetail
}

const endpoint = family<ScheduleMessagePaths>()

export const apiScheduleMessageList = endpoint('/ScheduleMessage/list')
export const apiScheduleMessageDetail = endpoint('/ScheduleMessage/detail')
