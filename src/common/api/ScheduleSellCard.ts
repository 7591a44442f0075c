import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** An activity that sells several cards together. */
export interface ScheduleSellCardSummary {
  id: number
  poster_img: string
  name: string
  tags: string[]
  min_price: Loose
}

export interface ScheduleSellCardPaths {
  '/ScheduleSellCard/list': (sent: Paging & { key_word?: string }) => ScheduleSellCardSummary[]
  '/ScheduleSellCard/detail': Untyped
}

const endpoint = family<ScheduleSellCardPaths>()

export const apiScheduleSellCardList = endpoint('/ScheduleSellCard/list', { login: false })
export const apiScheduleSellCardDetail = endpoint('/ScheduleSellCard/detail', { login: false })
