import type { Loose } from '../../src/common/api/records'
import type { ScheduleCardSummary } from '../../src/common/api/ScheduleCard'
import type { ScheduleHaggleSummary } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { ClockNoticeRecord } from '../../src/common/api/KnowStoreMessage'
import type { ScheduleSellCardSummary } from '../../src/common/api/ScheduleSellCard'

/** 1 pays for classes until it expires, 2 for a number of classes, and 3 contains money. */
export type CardKind = 1 | 2 | 3

/** Where and when a card may be used. Campuses, courses and teachers are ids. A missing field sets no limit. */
export interface CardLimits {
  campuses?: number[]
  courses?: number[]
  /** Only the main teacher of a class counts, not the assistants. */
  teachers?: number[]
  /** 0 is Sunday. */
  weekdays?: number[]
  /** Such as 07:00-12:00. */
  times?: string[]
}

/** A variant of a card that can be bought. */
export interface CardItem {
  id: number
  name: string
  sale_price: Loose
  /** How many days it is valid, from its purchase or its first use (see `activate_method`). */
  days: number
  /** The number of classes, or the amount in yuan. */
  units: number
  /** 1: valid from its first use. 2: valid from its purchase. */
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
  /** Sold only in activities and bargains. */
  isUnlisted?: true
}

/** When an activity or a bargain runs, in days from today, so that the demo's offers never expire. */
interface Offer {
  opensIn: number
  closesIn: number
  /** Rich text. */
  content: string
}

/** Cards that are sold together. `items` has the ids of their `CardItem`s. */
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
  /** How many friends must help to reach the lowest price. */
  friends: number
}

/** A card that a user owns. */
export interface HeldCard {
  id: number
  /** The id of the `CardItem` that was bought. */
  item: number
  card_type: CardKind
  /** The remaining classes or yuan. */
  left: number
  /** The last day on which it is valid. Empty until its first use, if it is valid from then on. */
  until: string
  create_time: string
}

/** An order of cards. It is stored when it is paid; only a bargain is stored earlier, while friends lower its price. */
export interface CardPurchase {
  id: number
  /** 3 for an activity, 4 for a bargain, 5 for a single card. */
  order_type: 3 | 4 | 5
  /** The id of the activity or bargain, or 0. */
  offer: number
  items: number[]
  /** In yuan: the price before friends lowered it, and the price that was paid. */
  order_price: Loose
  pay_price?: Loose
  refund_money?: Loose
  /** `refunded` also if the buyer got back only a part of the price. */
  status: (typeof ScheduleOrderStatus)['unpaid' | 'paid' | 'refunded']
  create_time: string
  pay_time: string
}

/** How much a user has taken off the price of a friend's bargain. */
export interface Cut {
  order: number
  /** In yuan. */
  amount: number
  create_time: string
}

/** A message from the school to a user. */
export interface SchoolMessage extends Pick<ClockNoticeRecord, 'id' | 'title' | 'content'> {
  create_time: string
  /** 1: a tap opens the message in a sheet over the list. 0: on a separate page. */
  open_show: 0 | 1
  isRead: boolean
}
