import { family } from './endpoint'
import type { Loose, Maybe, Paging } from './records'
import type { ScheduleCardItem } from './ScheduleCard'

/** An offer whose price the buyer's friends can cut. */
export interface ScheduleHaggleSummary {
  id: number
  poster_img: string
  name: string
  tags: string[]
  /** The price before any cut, and the lowest possible price. */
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

/** The order of a user who has started a bargain. */
interface BargainOrder {
  id: Loose
  /** One of ScheduleOrderStatus's codes. */
  status: Loose
}

export interface ScheduleHaggleDetail extends BargainRecord {
  card_items: ScheduleCardItem[]
  /** Rich text. */
  buy_agreement: string
  /** The user's own bargain. Its `id` is above 0 if there is one. */
  order?: Maybe<BargainOrder>
  template_one: Loose
}

/** By how much a friend has cut the price. */
export interface HaggleLogEntry {
  /** Null after the friend has deleted their account. */
  user: { avatar: string; nickname_two: string } | null
  haggle_price: Loose
}

/** The current state of a bargain, for its owner and their friends. */
export interface HaggleProgress {
  user: { avatar: string; nickname_two: string }
  /** 1 if the user is the owner. */
  is_my: Loose
  /** Above 0 if the user has already cut the price. */
  is_haggle: Loose
  activity: BargainRecord
  /** How much has been cut, how much can still be cut, and the current price. */
  haggle_price: Loose
  diff_price: Loose
  pay_price: Loose
  /** In percent. 100 means that the lowest price is reached. */
  haggle_rate: Loose
  order: BargainOrder
  template_one: Loose
}

export interface ScheduleHagglePaths {
  '/ScheduleHaggle/list': (sent: Paging & { key_word?: string }) => ScheduleHaggleSummary[]
  /** The cuts of one bargain, or of all bargains for an offer. */
  '/ScheduleHaggle/haggleLog': (sent: Paging & ({ activity_id?: Loose } | { order_id?: Loose })) => HaggleLogEntry[]
  '/ScheduleHaggle/detail': (sent: { id?: Loose }) => ScheduleHaggleDetail
  '/ScheduleHaggle/orderDetail': (sent: { order_id?: Loose }) => HaggleProgress
}

const endpoint = family<ScheduleHagglePaths>()

export const apiScheduleHaggleList = endpoint('/ScheduleHaggle/list', { login: false })
export const apiScheduleHaggleHaggleLog = endpoint('/ScheduleHaggle/haggleLog', { login: false })
export const apiScheduleHaggleDetail = endpoint('/ScheduleHaggle/detail', { login: false })
export const apiScheduleHaggleOrderDetail = endpoint('/ScheduleHaggle/orderDetail', { login: false })
