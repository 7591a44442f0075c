/** Activities that sell several cards together for less. */
import type { Loose } from '../../src/common/api/records'
import type { ScheduleSellCardDetail, ScheduleSellCardSummary } from '../../src/common/api/ScheduleSellCard'
import type { CardActivity } from '../state/schoolCards.ts'
import type { World } from '../state/world.ts'
import { cardItemOf, listPriceOf } from './cardItems.ts'
import { day } from './dates.ts'
import { rowOf } from './rows.ts'

/** When an offer begins and ends. */
export const runOf = ({ opensIn, closesIn }: Pick<CardActivity, 'opensIn' | 'closesIn'>) => ({
  start_time: `${day(opensIn)} 00:00`,
  end_time: `${day(closesIn)} 23:59`,
})

export const activityRowOf = ({ id, poster_img, name, tags, min_price }: CardActivity): ScheduleSellCardSummary => ({
  id,
  poster_img,
  name,
  tags,
  min_price,
})

export function activityDetailOf(world: World, activityId?: Loose): ScheduleSellCardDetail {
  const { id, name, poster_img, limit_number, content, groups, ...offer } = rowOf(world.school.activities, activityId)
  return {
    id,
    name,
    poster_img,
    ...runOf(offer),
    limit_number,
    content,
    buy_agreement: world.school.cardAgreement,
    card_items: groups.map(({ id, price, items }) => ({
      id,
      price,
      original_price: listPriceOf(world, items),
      item_info: items.map((item) => cardItemOf(world, item)),
    })),
  }
}
