/*
 * Builds the demo user's points history from fixed tables and from the orders the user already
 * has. `seedPoints` must run after `has.orders` is filled, because it earns points from those
 * orders. It books by source, not by date: sign-ins, bonuses, orders, then exchanges, each with
 * its own time. The exchanges are first made into full records, and their cost is then read back
 * from those records.
 */
import { OrderStatus, type OrderStatusName } from '../../src/common/api/statuses.ts'
import { day } from '../rules/dates.ts'
import { exchangeLine } from '../rules/exchanges.ts'
import { createOrder, hasStatus, orderNumber, subjectOf } from '../rules/orders.ts'
import { ship } from '../rules/parcels.ts'
import { bookPoints, earnPoints } from '../rules/points.ts'
import { rowOf } from '../rules/rows.ts'
import { bookSignIn } from '../rules/signIns.ts'
import type { Exchange, User } from '../state/user.ts'
import { addresses } from './addresses.ts'
import { createPointsGoods } from './pointsGoods.ts'
import { firstSpecOf, productOf } from './products.ts'

/** Days on which the demo user signed in without a gap: when the series ended, and how many days it had. */
const signIns: [daysAgo: number, days: number][] = [
  [1, 3],
  [6, 5],
  [15, 2],
]

/**
 * The 20 points of 40 days ago belong to the task that `seedPoints` marks as done, so change both
 * together.
 */
const earned: [daysAgo: number, integral: number, name: string, remark: string][] = [
  [11, 20, '题目纠错', '题目纠错被采纳'],
  [40, 20, '任务奖励', '完成任务“完善个人资料”'],
  [90, 2000, '储值赠送', '会员储值1000.00元'],
  [120, 100, '储值赠送', '会员储值100.00元'],
  [150, 500, '会员赠送', '开通黄金会员'],
]

/** What the demo user has got for points. `pieces` are by the ids of the points goods. */
const exchangeRows: [id: number, daysAgo: number, status: OrderStatusName, pieces: Record<number, number>][] = [
  [9312, 1, 'toShip', { 3: 1 }],
  [9311, 4, 'shipped', { 2: 1 }],
  [9310, 9, 'done', { 13: 2 }],
  [9309, 18, 'done', { 2: 1, 3: 1, 11: 1 }],
  [9308, 26, 'done', { 10: 1 }],
  [9307, 33, 'done', { 13: 1 }],
  [9306, 47, 'done', { 7: 1 }],
  [9305, 58, 'done', { 10: 1 }],
  [9304, 71, 'done', { 13: 1 }],
  [9303, 84, 'done', { 13: 1 }],
  [9302, 96, 'done', { 10: 1 }],
  [9301, 110, 'done', { 3: 1 }],
]

const createExchanges = () => {
  const goods = createPointsGoods()
  return exchangeRows.map(([id, daysAgo, status, pieces]): Exchange => {
    const create_time = `${day(-daysAgo)} 20:40:12`
    // `Object.entries` gives the ids as strings and in ascending order, so `rowOf` gets '3', not
    // 3.
    const things = Object.entries(pieces).map(([item, num]) => ({ thing: rowOf(goods, item), num }))
    // Only physical goods go into a parcel. Exchange 9310 has just two coupons (13), so this list
    // is empty and `parcel` stays undefined.
    const wanted = things
      .filter(({ thing }) => thing.goods_type === 1)
      .map(({ thing: { gives }, num }) => ({
        product: productOf(gives),
        spec: firstSpecOf(gives),
        num,
        sale_price: '0.00',
      }))
    const parcel = wanted.length
      ? Object.assign(createOrder(id, wanted, { create_time, user_address: addresses[0] }), {
          status: OrderStatus[status],
        })
      : undefined
    // Goods leave on the morning after the exchange: 9311, made 4 days ago, ships at `day(-3)`.
    if (parcel && status !== 'toShip') ship(parcel, `${day(1 - daysAgo)} 09:12:00`)
    // `pay_price` is in points and counts all pieces, sent or not: 9309 costs 600 + 450 + 900 =
    // 1950.
    return {
      id,
      order_no: orderNumber(id, create_time),
      create_time,
      pay_price: things.reduce((sum, { thing, num }) => sum + thing.integral * num, 0),
      detail: things.map(({ thing, num }) => exchangeLine(thing, num)),
      parcel,
    }
  })
}

/** Fills the points log from the demo user's orders, sign-ins and exchanges. */
export function seedPoints(demoUser: User) {
  const { has } = demoUser
  // Each series is booked from its oldest day on. For [1, 3], places 0, 1 and 2 fall on `day(-3)`,
  // `day(-2)` and `day(-1)`.
  for (const [daysAgo, days] of signIns)
    for (let place = 0; place < days; place++)
      bookSignIn(demoUser, place, `${day(place + 1 - days - daysAgo)} 08:05:20`)
  for (const [daysAgo, integral, name, remark] of earned)
    bookPoints(demoUser, 'add', integral, name, remark, `${day(-daysAgo)} 10:24:00`)
  // Refunded orders earn no points.
  for (const order of has.orders)
    if (order.paidBy && !hasStatus(order, 'refunded', 'exchanged')) earnPoints(demoUser, order, order.payment_time)
  has.exchanged = createExchanges()
  for (const { pay_price, detail, parcel, create_time } of has.exchanged) {
    // Without a parcel there is no order to name, so the first exchanged item gives the log its
    // subject.
    const subject = parcel ? subjectOf(parcel.detail) : detail[0].product_name
    bookPoints(demoUser, 'minus', Number(pay_price), '积分兑换', `兑换${subject}`, create_time)
  }
  has.tasks = [{ id: 1, day: day(-40) }]
  has.contacts = ['account']
}
