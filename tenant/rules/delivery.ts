import type { Loose } from '../../src/common/api/records'
import { OrderStatus } from '../../src/common/api/statuses.ts'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { destinationFor } from './addresses.ts'
import { now } from './dates.ts'
import { callMerchant } from './merchant.ts'
import { createOrder, type Wanted } from './orders.ts'
import { grant } from './ownership.ts'
import { isGoods } from './products.ts'

/** Gives the buyer the products of an order. Goods wait to be shipped, and everything else opens at once. */
export function deliver(world: World, user: User, order: ShopOrder) {
  order.payment_time = now()
  for (const { product, attr_id, num } of order.detail)
    if (!isGoods({ product })) grant(world, user, product.id, attr_id, Number(num))
  if (order.hasEntity) order.status = OrderStatus.toShip
  else Object.assign(order, { status: OrderStatus.done, confirm_time: now() })
  callMerchant(order)
}

/** Gives something for free. It becomes a separate order, which is returned. Goods need an address. */
export function giveOrder(world: World, user: User, wanted: Wanted, address_id?: Loose) {
  const user_address = destinationFor(user, [wanted.product], address_id)
  const order = createOrder(world.newId(), [{ ...wanted, sale_price: '0.00' }], { user_address })
  user.has.orders.unshift(order)
  deliver(world, user, order)
  return order
}
