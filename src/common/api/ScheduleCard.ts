import { family } from './endpoint'
import type { Loose, Paging } from './records'

/** The kinds of membership cards: valid for some time, for a number of classes, or for an amount of money. */
export const CardType = { term: 1, count: 2, value: 3 } as const

/** A membership card on sale. */
export interface ScheduleCardSummary {
  id: number
  cover: string
  name: string
  card_type_name: string
  tag: string
  sale_number: Loose
  min_price: Loose
}

/** Where and when a card can be used. An empty field sets no limit. */
export interface CardScope {
  shops: string[]
  limit_course_names: string[]
  teacher_name: string[]
  limit_weeks: string
  limit_times: string[]
}

/** The rules of a card that is for sale, or that a learner has. */
export interface CardRules {
  /** One of CardType's codes. */
  card_type: Loose
  card_type_name: string
  /** How long the card is valid, or how much is on it. */
  unit_str: Loose
  /** 1: the card starts when it is first used, otherwise: when it is bought. */
  activate_method: Loose
  /** 0 if the classes on the card can't be given away. */
  allow_gift: Loose
  desc1: string
  desc2: string
}

/** One way to buy a card: for a month or a year, with ten classes or thirty. */
export interface ScheduleCardItem extends CardRules {
  id: number
  name: string
  sale_price: Loose
  card: CardScope & { cover: string }
}

export interface ScheduleCardDetail extends ScheduleCardSummary, CardScope {
  card_items: Omit<ScheduleCardItem, 'card'>[]
  intro: string
  /** Rich text. */
  buy_agreement: string
}

/** The price for a learner who pays with money. */
export interface SchedulePrice {
  originAmount: Loose
  discountAmount: Loose
  payAmount: Loose
}

export interface ScheduleCardPaths {
  '/ScheduleCard/list': (sent: Paging & { shop_id?: Loose; key_word?: string }) => ScheduleCardSummary[]
  '/ScheduleCard/detail': (sent: { id?: Loose }) => ScheduleCardDetail
  '/ScheduleCard/sure': (sent: { card_item_id: Loose }) => SchedulePrice
}

const endpoint = family<ScheduleCardPaths>()

export const apiScheduleCardList = endpoint('/ScheduleCard/list', { login: false })
export const apiScheduleCardDetail = endpoint('/ScheduleCard/detail', { login: false })
export const apiScheduleCardSure = endpoint('/ScheduleCard/sure')
