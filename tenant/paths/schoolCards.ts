import type { ScheduleCardPaths } from '../../src/common/api/ScheduleCard'
import type { ScheduleHagglePaths } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleSellCardPaths } from '../../src/common/api/ScheduleSellCard'
import { isNamed, pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** What classes are paid with: cards, offers of several, and those that friends make cheaper. */
export const schoolCards: Handlers<ScheduleCardPaths & ScheduleSellCardPaths & ScheduleHagglePaths> = {
  '/ScheduleCard/list': ({ shop_id, key_word, ...page }, { world }) => {
    const isGoodAt = (campuses: number[]) => !Number(shop_id) || campuses.includes(Number(shop_id))
    const cards = world.school.cards.filter(({ name, campuses }) => isNamed(name, key_word) && isGoodAt(campuses))
    return pageOf(cards, page)
  },
  '/ScheduleSellCard/list': ({ key_word, ...page }, { world }) =>
    pageOf(
      world.school.activities.filter(({ name }) => isNamed(name, key_word)),
      page,
    ),
  '/ScheduleHaggle/list': ({ key_word, ...page }, { world }) =>
    pageOf(
      world.school.bargains.filter(({ name }) => isNamed(name, key_word)),
      page,
    ),
}
