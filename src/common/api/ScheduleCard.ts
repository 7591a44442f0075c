import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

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

export interface ScheduleCardPaths {
  '/ScheduleCard/list': (sent: Paging & { shop_id?: Loose; key_word?: string }) => ScheduleCardSummary[]
  '/ScheduleCard/detail': Untyped
  '/ScheduleCard/sure': Untyped
}

const endpoint = family<ScheduleCardPaths>()

export const apiScheduleCardList = endpoint('/ScheduleCard/list', { login: false })
export const apiScheduleCardDetail = endpoint('/ScheduleCard/detail', { login: false })
export const apiScheduleCardSure = endpoint('/ScheduleCard/sure')
