/** What friends cut off a bargain. The first takes off most, and the last reaches the floor to the fen. */
import type { Loose } from '../../src/common/api/records'
import type { Bargain, CardPurchase } from '../state/schoolCards.ts'
import type { World } from '../state/world.ts'
import { inYuan, toFen, toYuan } from './pricing.ts'

/** The cuts of one order or of several, each with who made it, the latest first. */
export const cutsOf = ({ users }: World, orders: number[]) =>
  users
    .flatMap((user) => user.has.cuts.filter(({ order }) => orders.includes(order)).map((cut) => ({ ...cut, user })))
    .sort((a, b) => b.create_time.localeCompare(a.create_time))

/** In fen. */
export const cutOff = (world: World, order: number) =>
  cutsOf(world, [order]).reduce((sum, { amount }) => sum + toFen(amount), 0)

/** In fen, all that can be cut off. */
export const reachOf = ({ start_price, floor_price }: Bargain) => toFen(start_price) - toFen(floor_price)

/** In yuan, what the next friend cuts off after so many. */
export function nextCut(bargain: Bargain, before: number) {
  const { friends } = bargain
  // of five friends the first takes five shares, the last one
  const upTo = (count: number) =>
    Math.round((reachOf(bargain) * (count * (2 * friends + 1 - count))) / (friends * (friends + 1)))
  return toYuan(upTo(before + 1) - upTo(before))
}

/** What an order has cost, or what a bargain has come down to. */
export const priceOf = (world: World, { id, order_price, pay_price }: CardPurchase): Loose =>
  pay_price ?? inYuan(toFen(order_price) - cutOff(world, id))
