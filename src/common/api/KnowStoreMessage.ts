import { family } from './endpoint'
import type { Loose, Paging } from './records'

/** A notice from the tenant. */
export interface ClockNoticeRecord {
  id: number
  title: string
  content: string
  show_time: string
  /** 0 until it has been read. */
  read_status: Loose
  /** 1: the notice opens in a sheet over the list, otherwise: on its own page. */
  open_show: Loose
}

export interface NoticeDetail {
  title: string
  create_time: string
  content: string
}

export interface KnowStoreMessagePaths {
  '/KnowStoreMessage/list': (sent: Paging) => ClockNoticeRecord[]
  /** Marks the notice as read. */
  '/KnowStoreMessage/detail': (sent: { id?: Loose }) => NoticeDetail
}

const endpoint = family<KnowStoreMessagePaths>()

export const apiKnowStoreMessageList = endpoint('/KnowStoreMessage/list')
export const apiKnowStoreMessageDetail = endpoint('/KnowStoreMessage/detail')
