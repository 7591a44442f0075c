import { family } from './endpoint'
import type { Loose, Paging } from './records'
import type { CardRules } from './ScheduleCard'

/** A card that the learner has. */
export interface ScheduleUserCardRecord extends CardRules {
  id: number
  item_name: string
  /** Only for a term card, and only if it has begun. */
  end_time: string | null
  price: Loose
  card: { cover: string }
}

export interface ScheduleUserCardPaths {
  /** `card_type` is one of CardType's codes as a text, or "-1" for all. */
  '/ScheduleUserCard/list': (sent: Paging & { card_type: string }) => ScheduleUserCardRecord[]
}

const endpoint = family<ScheduleUserCardPaths>()

export const apiScheduleUserCardList = endpoint('/ScheduleUserCard/list')
