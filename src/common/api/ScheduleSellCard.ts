import { family } from './endpoint'
import type { Loose, Paging } from './records'
import type { ScheduleCardItem } from './ScheduleCard'

/** An activity that sells several cards together. */
export interface ScheduleSellCardSummary {
  id: number
  poster_img: string
  name: string
  tags: string[]
  min_price: Loose
}

/** Cards that are sold together. */
export interface ScheduleCardGroup {
  id: number
  original_price: Loose
  price: Loose
  item_info: ScheduleCardItem[]
}

export interface ScheduleSellCardDetail extends Pick<ScheduleSellCardSummary, 'id' | 'name' | 'poster_img'> {
  start_time: string
  end_time: string
  /** How many times one user can buy it. */
  limit_number: Loose
  card_items: ScheduleCardGroup[]
  /** Both are rich text. */
  content: string
  buy_agreement: string
}

export interface ScheduleSellCardPaths {
  '/ScheduleSellCard/list': (sent: Paging & { key_word?: string }) => ScheduleSellCardSummary[]
  '/ScheduleSellCard/detail': (sent: { id?: Loose }) => ScheduleSellCardDetail
}

const endpoint = family<ScheduleSellCardPaths>()

export const apiScheduleSellCardList = endpoint('/ScheduleSellCard/list', { login: false })
export const apiScheduleSellCardDetail = endpoint('/ScheduleSellCard/detail', { login: false })
