import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import { itemOf, listPriceOf } from '../rules/cardItems.ts'
import { nextCut } from '../rules/cuts.ts'
import { day } from '../rules/dates.ts'
import { newCard } from '../rules/heldCards.ts'
import { amountOf } from '../rules/pricing.ts'
import { rowOf } from '../rules/rows.ts'
import type { School } from '../state/school.ts'
import type { CardPurchase } from '../state/schoolCards.ts'
import type { User } from '../state/user.ts'

interface Later {
  /** The remaining classes or yuan, if the demo user has used some. */
  left?: number
  /** When the card was first used, if its validity begins with the first use. */
  usedDaysAgo?: number
  /** In yuan. */
  refunded?: number
}

/** The cards that the demo user bought one by one. One has expired. Two orders were refunded, one of them partly. */
const alone: [daysAgo: number, items: number | number[], later?: Later][] = [
  [2, 300201, { left: 6 }],
  [6, 300401, { left: 1462.5 }],
  [9, 300101],
  [15, 301001],
  [23, 300701],
  [31, 300901],
  [40, 301201, { left: 1 }],
  [52, 300501, { usedDaysAgo: 49 }],
  [66, [300202, 301201], { refunded: 644 }],
  [80, 300601, { left: 12 }],
  [97, 300101],
  [118, 300801],
  [130, 301202, { refunded: 598 }],
]

/** The cards that the demo user bought in activities. */
const grouped: [daysAgo: number, activity: number, group: number, later?: Later][] = [
  [4, 4001, 400104],
  [7, 4004, 400401, { refunded: 268 }],
]

/** Adds the card orders of the demo user and a friend. `others` have helped with their bargains. */
export function seedCardOrders(school: School, demoUser: User, friend: User, others: User[]) {
  const shelf = { school }
  let lastOrder = 40_000
  let lastCard = 45_000

  function order({ has }: User, daysAgo: number, row: Pick<CardPurchase, 'order_type' | 'offer' | 'items'>) {
    const create_time = `${day(-daysAgo)} 12:10:05`
    const order_price = listPriceOf(shelf, row.items)
    const open: CardPurchase = {
      id: ++lastOrder,
      ...row,
      order_price,
      status: ScheduleOrderStatus.unpaid,
      create_time,
      pay_time: '',
    }
    has.cardOrders.push(open)
    return open
  }

  function pay({ has }: User, open: CardPurchase, pay_price: CardPurchase['pay_price'], later: Later = {}) {
    const { left, usedDaysAgo, refunded } = later
    const pay_time = open.create_time.replace(/05$/, '42')
    Object.assign(open, {
      pay_price,
      pay_time,
      status: ScheduleOrderStatus[refunded ? 'refunded' : 'paid'],
      refund_money: amountOf(refunded ?? 0),
    })
    if (refunded) return
    for (const id of open.items) {
      const card = newCard(shelf, ++lastCard, id, pay_time)
      if (usedDaysAgo) card.until = day(itemOf(shelf, id).item.days - usedDaysAgo)
      has.schoolCards.push({ ...card, left: left ?? card.left })
    }
  }

  /** Begins a bargain in which `cuts` friends have already lowered the price. */
  function bargain(user: User, daysAgo: number, id: number, cuts: number) {
    const offer = rowOf(school.bargains, id)
    const open = order(user, daysAgo, { order_type: 4, offer: id, items: offer.items })
    for (const [n, { has }] of others.slice(0, cuts).entries()) {
      const create_time = `${day(Math.floor((n * daysAgo) / cuts) - daysAgo)} ${10 + (n % 13)}:26:18`
      has.cuts.push({ order: open.id, amount: nextCut(offer, n), create_time })
    }
    return open
  }

  const almost = rowOf(school.bargains, 5001)
  bargain(demoUser, 3, almost.id, almost.friends - 1)
  bargain(friend, 1, 5003, 3)
  pay(demoUser, bargain(demoUser, 5, 5002, 3), rowOf(school.bargains, 5002).floor_price)

  for (const [daysAgo, offer, group, later] of grouped) {
    const { items, price } = rowOf(rowOf(school.activities, offer).groups, group)
    pay(demoUser, order(demoUser, daysAgo, { order_type: 3, offer, items }), price, later)
  }
  for (const [daysAgo, items, later] of alone) {
    const open = order(demoUser, daysAgo, { order_type: 5, offer: 0, items: [items].flat() })
    pay(demoUser, open, open.order_price, later)
  }
}
