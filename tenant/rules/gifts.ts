/** Gifts that come with a purchase. The buyer claims each of them separately. */
import type { GiftRecord, UserPaths } from '../../src/common/api/user'
import type { Specification } from '../state/catalogue.ts'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, now } from './dates.ts'
import { giveOrder } from './delivery.ts'
import { isShipped } from './pricing.ts'
import { wareOf } from './products.ts'
import { asNullable, Refused, rowOf } from './rows.ts'

/** The goods in a bundle. They are sent with the order. If it has no address, the buyer claims them like gifts. */
export const goodsIn = (world: World, { contents = [] }: Specification) =>
  contents.map((id) => wareOf(world, id)).filter(({ product }) => isShipped(product))

export const giftsOf = (world: World, ids: number[]): ShopOrder['gifts'] =>
  ids.map((id) => ({ ...wareOf(world, id).product, gift_id: world.newId() }))

export function toClaim(world: World, { gift_id, id }: Pick<ShopOrder['gifts'][number], 'gift_id' | 'id'>): GiftRecord {
  const { product, specs } = wareOf(world, id)
  const receive_end_time = `${day(30)} 23:59:59`
  return { id: gift_id, product, specs: specs[0], can_receive: 1, is_receive: 0, receive_end_time }
}

export function claimGift(world: World, user: User, { id, address_id }: Parameters<UserPaths['/user/receiveGift']>[0]) {
  const gift = rowOf(user.has.gifts, id)
  const { product, specs, is_receive, can_receive, receive_end_time } = gift
  if (Number(is_receive)) throw new Refused('该赠品已领取')
  if (!Number(can_receive) || (receive_end_time && receive_end_time < now())) throw new Refused('已超过领取时间')
  giveOrder(world, user, { product, spec: asNullable(specs) ?? wareOf(world, product.id).specs[0], num: 1 }, address_id)
  Object.assign(gift, { is_receive: 1, can_receive: 0 })
}
