/** Orders of cards: single cards, groups of cards from an activity, and bargains. */
import type { Loose, PayType } from '../../src/common/api/records'
import type { ActivityOrder, CardOrder } from '../../src/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { CardPurchase } from '../state/schoolCards.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { cardItemOf, itemOf, listPriceOf } from './cardItems.ts'
import { sell } from './cashier.ts'
import { priceOf } from './cuts.ts'
import { now } from './dates.ts'
import { newCard } from './heldCards.ts'
import { orderNumber } from './orders.ts'
import { isAmong, isSame, latestFirst, rowOf } from './rows.ts'

const states: Record<CardPurchase['status'], string> = {
  [ScheduleOrderStatus.unpaid]: '砍价中',
  [ScheduleOrderStatus.paid]: '已完成',
  [ScheduleOrderStatus.refunded]: '已退款',
}

function recordOf(world: World, order: CardPurchase): CardOrder | ActivityOrder {
  const { id, order_type, offer, items, order_price, refund_money = 0, status, create_time, pay_time } = order
  const record: CardOrder = {
    id,
    order_no: orderNumber(id, create_time),
    order_type,
    status,
    status_str: states[status],
    pay_price: priceOf(world, order),
    refund_money,
    create_time,
    pay_time,
    order_class_rule: world.school.cardRules,
    cards: items.map((item) => cardItemOf(world, item)),
  }
  if (order_type === 5) return record
  const { name, poster_img } = rowOf([...world.school.activities, ...world.school.bargains], offer)
  return { ...record, order_price, activity: { name, poster_img } }
}

/** The user's orders of these types ("5" or "3,4"), latest first. */
export const cardOrdersOf = (world: World, { has }: User, types: Loose, status: Loose = -1) =>
  latestFirst(has.cardOrders)
    .filter((each) => isAmong(each.order_type, types) && (Number(status) < 0 || isSame(each.status, status)))
    .map((each) => recordOf(world, each))

/** The card order with this id. Undefined if the id belongs to another kind of order. */
export function cardOrderOf(world: World, { has }: User, id: Loose | undefined) {
  const order = has.cardOrders.find((each) => isSame(each.id, id))
  return order && recordOf(world, order)
}

/** Saves a paid order, and gives its cards to the user. */
export function complete(world: World, { has }: User, order: CardPurchase, pay_price: Loose) {
  Object.assign(order, { status: ScheduleOrderStatus.paid, pay_price, pay_time: now() })
  if (!has.cardOrders.includes(order)) has.cardOrders.unshift(order)
  has.schoolCards.unshift(...order.items.map((item) => newCard(world, world.newId(), item)))
}

interface Wish extends Pick<CardPurchase, 'order_type' | 'offer' | 'items' | 'order_price'> {
  subject: string
  price: Loose
  /** How often one user may buy the offer. */
  limit?: number
}

/** An order is saved only when it is paid. So the next attempt creates a new one. */
function buy(world: World, user: User, { subject, price, limit = Infinity, ...wanted }: Wish, payType: PayType) {
  const { cardOrders } = user.has
  const order: CardPurchase = {
    id: world.newId(),
    ...wanted,
    status: ScheduleOrderStatus.unpaid,
    create_time: now(),
    pay_time: '',
  }
  const isUsedUp = () => cardOrders.filter(({ offer }) => offer === wanted.offer).length >= limit
  return sell(world, user, payType, {
    order: order.id,
    subject,
    price,
    obstacle: () => (isUsedUp() ? `该活动每人限购${limit}次` : undefined),
    grant: () => complete(world, user, order, price),
  })
}

export function buyCard(world: World, user: User, itemId: Loose, payType: PayType) {
  const { id, name: subject, sale_price: price } = itemOf(world, itemId).item
  return buy(world, user, { order_type: 5, offer: 0, items: [id], order_price: price, subject, price }, payType)
}

/** Sells one group of cards from an activity. */
export function buyGroup(world: World, user: User, activityId: Loose, groupId: Loose, payType: PayType) {
  const { id: offer, name: subject, groups, limit_number: limit } = rowOf(world.school.activities, activityId)
  const { items, price } = rowOf(groups, groupId)
  const order_price = listPriceOf(world, items)
  return buy(world, user, { order_type: 3, offer, items, order_price, subject, price, limit }, payType)
}
