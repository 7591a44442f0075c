/**
 * What friends cut off the price of a bargain. The first friend cuts off most, and the last one reaches the lowest
 * price exactly.
 */
import type { Loose } from '../../src/common/api/records'
import type { Bargain, CardPurchase } from '../state/schoolCards.ts'
import type { World } from '../state/world.ts'
import { inYuan, toFen, toYuan } from './pricing.ts'

/** The cuts of these orders and who made them, latest first. */
export const cutsOf = ({ users }: World, orders: number[]) =>
  users
    .flatMap((user) => user.has.cuts.filter(({ order }) => orders.includes(order)).map((cut) => ({ ...cut, user })))
    .sort((a, b) => b.create_time.localeCompare(a.create_time))

/** How much friends have cut off an order so far, in fen. */
export const cutOff = (world: World, order: number) =>
  cutsOf(world, [order]).reduce((sum, { amount }) => sum + toFen(amount), 0)

/** How much can be cut off in total, in fen. */
export const totalCutOf = ({ start_price, floor_price }: Bargain) => toFen(start_price) - toFen(floor_price)

/** How much the next friend cuts off, in yuan. `before` is the number of earlier cuts. */
export function nextCut(bargain: Bargain, before: number) {
  const { friends } = bargain
  // With five friends, the first one cuts off five shares, the second four, and the last one a single share.
  const upTo = (count: number) =>
    Math.round((totalCutOf(bargain) * (count * (2 * friends + 1 - count))) / (friends * (friends + 1)))
  return toYuan(upTo(before + 1) - upTo(before))
}

/** What was paid for an order, or the current price of an unpaid bargain. */
export const priceOf = (world: World, { id, order_price, pay_price }: CardPurchase): Loose =>
  pay_price ?? inYuan(toFen(order_price) - cutOff(world, id))
