import type { Loose } from '../../src/common/api/records'
import type { ScheduleCardSummary } from '../../src/common/api/ScheduleCard'
import type { ScheduleHaggleSummary } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { ClockNoticeRecord } from '../../src/common/api/KnowStoreMessage'
import type { ScheduleSellCardSummary } from '../../src/common/api/ScheduleSellCard'

/** 1 is good for some time, 2 for so many classes, 3 holds money. */
export type CardKind = 1 | 2 | 3

/** Where and when a card may be used, by the ids of the school's records. What is missing sets no limit. */
export interface CardLimits {
  campuses?: number[]
  courses?: number[]
  /** Of who teaches the class, not of his assistants. */
  teachers?: number[]
  /** 0 is Sunday. */
  weekdays?: number[]
  /** 07:00-12:00 */
  times?: string[]
}

/** One way to buy a card. */
export interface CardItem {
  id: number
  name: string
  sale_price: Loose
  /** So long it holds, from its purchase or its first use on. */
  days: number
  /** The classes that it is good for, or the yuan that it holds. */
  units: number
  /** 1 starts it at its first use, 2 when it is bought. */
  activate_method: 1 | 2
  allow_gift: 0 | 1
  desc1: string
  desc2: string
}

export interface SchoolCard extends Omit<ScheduleCardSummary, 'card_type_name' | 'min_price'> {
  card_type: CardKind
  limits: CardLimits
  items: CardItem[]
  intro: string
  /** It is sold within an offer alone. */
  isUnlisted?: true
}

/** When an offer runs, in days from today, so that it never grows old. */
interface Offer {
  opensIn: number
  closesIn: number
  /** Rich text. */
  content: string
}

/** Cards that are sold as one, by the ids of their items. */
export interface CardGroup {
  id: number
  price: Loose
  items: number[]
}

export interface CardActivity extends ScheduleSellCardSummary, Offer {
  limit_number: number
  groups: CardGroup[]
}

export interface Bargain extends Omit<ScheduleHaggleSummary, 'start_time' | 'end_time'>, Offer {
  items: number[]
  /** It takes so many friends to reach the floor. */
  friends: number
}

/** A card that somebody has. */
export interface HeldCard {
  id: number
  /** What it was bought as. */
  item: number
  card_type: CardKind
  /** The classes, or the yuan, that are left. */
  left: number
  /** Its last day. Empty until its first use starts it. */
  until: string
  create_time: string
}

/** An order of cards. There is none before it is paid, but for a bargain, whose price still comes down. */
export interface CardPurchase {
  id: number
  /** 3 is an activity's, 4 a bargain's, 5 that of a single card. */
  order_type: 3 | 4 | 5
  /** The activity or the bargain, or 0. */
  offer: number
  items: number[]
  /** In yuan: before any cut, and what was paid. */
  order_price: Loose
  pay_price?: Loose
  refund_money?: Loose
  /** A refund may be of a part only. */
  status: (typeof ScheduleOrderStatus)['unpaid' | 'paid' | 'refunded']
  create_time: string
  pay_time: string
}

/** What somebody has cut off a friend's bargain. */
export interface Cut {
  order: number
  /** In yuan. */
  amount: number
  create_time: string
}

/** What the school has told somebody. */
export interface SchoolMessage extends Pick<ClockNoticeRecord, 'id' | 'title' | 'content'> {
  create_time: string
  /** 1 is read in a sheet over the list, 0 on a page of its own. */
  open_show: 0 | 1
  isRead: boolean
}
