import { family } from './endpoint'
import type { Loose, Maybe, Paging } from './records'
import type { ScheduleCardItem } from './ScheduleCard'

/** An offer whose price friends can bring down. */
export interface ScheduleHaggleSummary {
  id: number
  poster_img: string
  name: string
  tags: string[]
  /** What it costs before any cut, and the lowest that it can come to. */
  start_price: Loose
  floor_price: Loose
  start_time: string
  end_time: string
}

export interface BargainRecord extends Omit<ScheduleHaggleSummary, 'tags'> {
  save_money: Loose
  /** Rich text. */
  content: string
}

/** Somebody's bargain. */
interface BargainOrder {
  id: Loose
  /** One of ScheduleOrderStatus's codes. */
  status: Loose
}

export interface ScheduleHaggleDetail extends BargainRecord {
  card_items: ScheduleCardItem[]
  /** Rich text. */
  buy_agreement: string
  /** The viewer's own, with an id above 0 once there is one. */
  order?: Maybe<BargainOrder>
  template_one: Loose
}

/** What a friend has cut off. */
export interface HaggleLogEntry {
  user: { avatar: string; nickname_two: string }
  haggle_price: Loose
}

/** A bargain as it stands, for its owner and for his friends. */
export interface HaggleProgress {
  user: { avatar: string; nickname_two: string }
  /** 1 for its owner. */
  is_my: Loose
  /** Above 0 for who has cut it already. */
  is_haggle: Loose
  activity: BargainRecord
  /** What has been cut off, what is left to cut, and what it costs now. */
  haggle_price: Loose
  diff_price: Loose
  pay_price: Loose
  /** In percent; 100 has reached the floor. */
  haggle_rate: Loose
  order: BargainOrder
  template_one: Loose
}

export interface ScheduleHagglePaths {
  '/ScheduleHaggle/list': (sent: Paging & { key_word?: string }) => ScheduleHaggleSummary[]
  /** The cuts of one bargain, or of all that an offer has seen. */
  '/ScheduleHaggle/haggleLog': (sent: Paging & ({ activity_id?: Loose } | { order_id?: Loose })) => HaggleLogEntry[]
  '/ScheduleHaggle/detail': (sent: { id?: Loose }) => ScheduleHaggleDetail
  '/ScheduleHaggle/orderDetail': (sent: { order_id?: Loose }) => HaggleProgress
}

const endpoint = family<ScheduleHagglePaths>()

export const apiScheduleHaggleList = endpoint('/ScheduleHaggle/list', { login: false })
export const apiScheduleHaggleHaggleLog = endpoint('/ScheduleHaggle/haggleLog', { login: false })
export const apiScheduleHaggleDetail = endpoint('/ScheduleHaggle/detail', { login: false })
export const apiScheduleHaggleOrderDetail = endpoint('/ScheduleHaggle/orderDetail', { login: false })
