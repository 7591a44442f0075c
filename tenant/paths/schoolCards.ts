import type { ScheduleCardPaths } from '../../src/common/api/ScheduleCard'
import type { ScheduleHagglePaths } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleMessagePaths } from '../../src/common/api/ScheduleMessage'
import type { ScheduleOrderPaths } from '../../src/common/api/ScheduleOrder'
import type { ScheduleSellCardPaths } from '../../src/common/api/ScheduleSellCard'
import type { ScheduleUserCardPaths } from '../../src/common/api/ScheduleUserCard'
import { bargainDetailOf, bargainRowOf, cut, cutLog, payBargain, progressOf, startBargain } from '../rules/bargains.ts'
import { cardDetailOf, cardRowOf, cardsAt, itemOf } from '../rules/cardItems.ts'
import { buyCard, buyGroup } from '../rules/cardOrders.ts'
import { cardPackOf } from '../rules/heldCards.ts'
import { activityDetailOf, activityRowOf } from '../rules/offers.ts'
import { isNamed, latestFirst, pageOf, Refused, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

type Paths = ScheduleCardPaths &
  ScheduleSellCardPaths &
  ScheduleHagglePaths &
  ScheduleUserCardPaths &
  ScheduleMessagePaths &
  Pick<ScheduleOrderPaths, '/ScheduleOrder/createCardOrder' | '/ScheduleOrder/orderPay' | '/ScheduleOrder/haggle'>

/** Cards that pay for classes: single cards, activities that sell several together, and bargains. */
export const schoolCards: Handlers<Paths> = {
  '/ScheduleCard/list': ({ shop_id, key_word, ...page }, { world }) =>
    pageOf(cardsAt(world, shop_id, key_word), page).map(cardRowOf),
  '/ScheduleCard/detail': ({ id }, { world }) => cardDetailOf(world, id),
  '/ScheduleCard/sure': ({ card_item_id }, { me, world }) => {
    me()
    const { sale_price } = itemOf(world, card_item_id).item
    return { originAmount: sale_price, discountAmount: 0, payAmount: sale_price }
  },

  '/ScheduleSellCard/list': ({ key_word, ...page }, { world }) => {
    const found = world.school.activities.filter(({ name }) => isNamed(name, key_word))
    return pageOf(found, page).map(activityRowOf)
  },
  '/ScheduleSellCard/detail': ({ id }, { world }) => activityDetailOf(world, id),

  '/ScheduleHaggle/list': ({ key_word, ...page }, { world }) => {
    const found = world.school.bargains.filter(({ name }) => isNamed(name, key_word))
    return pageOf(found, page).map(bargainRowOf)
  },
  '/ScheduleHaggle/detail': ({ id }, { world, user }) => bargainDetailOf(world, user, id),
  '/ScheduleHaggle/orderDetail': ({ order_id }, { world, user }) => progressOf(world, user, order_id),
  '/ScheduleHaggle/haggleLog': (sent, { world }) => pageOf(cutLog(world, sent), sent),
  '/ScheduleOrder/haggle': ({ order_id }, { me, world }) => cut(world, me(), order_id),

  '/ScheduleOrder/createCardOrder': ({ order_type, activity_id, card_item_id, pay_type }, { me, world }) => {
    switch (Number(order_type)) {
      case 3:
        return buyGroup(world, me(), activity_id, card_item_id, pay_type)
      case 4:
        return startBargain(world, me(), activity_id)
      case 5:
        return buyCard(world, me(), card_item_id, pay_type)
      default:
        throw new Refused('没有这种订单')
    }
  },
  '/ScheduleOrder/orderPay': ({ order_id, pay_type }, { me, world }) => payBargain(world, me(), order_id, pay_type),

  '/ScheduleUserCard/list': ({ card_type, ...page }, { me, world }) => pageOf(cardPackOf(world, me(), card_type), page),

  '/ScheduleMessage/list': (page, { me }) =>
    pageOf(latestFirst(me().has.schoolMessages), page).map(({ create_time, isRead, ...message }) => ({
      ...message,
      show_time: create_time.slice(5, 16),
      read_status: Number(isRead),
    })),
  '/ScheduleMessage/detail': (sent, { me }) => {
    const message = rowOf(me().has.schoolMessages, sent.id)
    message.isRead = true
    const { title, create_time, content } = message
    return { title, create_time, content }
  },
}
