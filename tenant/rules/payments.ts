/** Paying for orders. An order reserves its pieces and its coupon until it is cancelled. */
import type { PayType } from '../../src/common/api/records'
import { OrderStatus } from '../../src/common/api/statuses.ts'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { couponStateOf } from './benefits.ts'
import { sell } from './cashier.ts'
import { deliver } from './delivery.ts'
import { toClaim } from './gifts.ts'
import { admit } from './joining.ts'
import { isPaidMember } from './membership.ts'
import { expectStatus, hasStatus, subjectOf } from './orders.ts'
import { holdingOf } from './ownership.ts'
import { earnPoints } from './points.ts'
import { Refused } from './rows.ts'

/** Gives the buyer everything that was paid for. */
function complete(world: World, user: User, order: ShopOrder, paidBy: PayType) {
  order.paidBy = paidBy
  deliver(world, user, order)
  user.has.gifts.unshift(...order.gifts.map((gift) => toClaim(world, gift)))
  earnPoints(user, order)
  if (order.membership) admit(world, user, order.membership)
}

/**
 * Why an order can't be paid. The user may have paid it already, or may have got its camp period or a membership in
 * another way. Nobody pays for these twice.
 */
function obstacleTo(user: User, { status, detail, membership }: ShopOrder) {
  if (Number(status)) return '订单已支付或已关闭'
  const isHeld = detail.some(({ product, attr_id }) => holdingOf(user, product.id, attr_id))
  // a level can only be bought with an order by users who aren't members yet
  const isMember = !!membership && 'level_id' in membership && isPaidMember(user)
  if (isHeld || isMember) return '您已拥有订单中的商品或会员，请取消后重新下单'
}

/** Starts a payment for an order. Users can do this again until the order is paid. */
function payOrder(world: World, user: User, order: ShopOrder, payType: PayType) {
  const { id, detail, pay_price } = order
  return sell(world, user, payType, {
    order: id,
    subject: subjectOf(detail),
    price: pay_price,
    obstacle: () => obstacleTo(user, order),
    grant: () => complete(world, user, order, payType),
  })
}

export function payAgain(world: World, user: User, order: ShopOrder, payType: PayType) {
  // Refuse only new payments. The money of an earlier one may still arrive.
  if (hasStatus(order, 'unpaid') && !order.overtime) throw new Refused('支付时间已过，请重新下单')
  return payOrder(world, user, order, payType)
}

/** Reserves an order's pieces and its coupon, or releases them. */
function reserve({ stock }: World, { has }: User, { detail, coupon }: ShopOrder, isTaken: boolean) {
  for (const { attr_id, num } of detail) {
    const left = stock.get(attr_id)
    if (left !== undefined) stock.set(attr_id, left + (isTaken ? -1 : 1) * Number(num))
  }
  const held = has.coupons.find(({ id }) => id === coupon)
  if (held) Object.assign(held, couponStateOf(isTaken ? 'use' : 'wait'))
}

/** Places an order and starts its payment. The payment comes first: if the balance is too low, no order is saved. */
export function openOrder(world: World, user: User, order: ShopOrder, payType: PayType) {
  const result = payOrder(world, user, order, payType)
  reserve(world, user, order, true)
  user.has.orders.unshift(order)
  return result
}

export function cancelOrder(world: World, user: User, order: ShopOrder) {
  expectStatus(order, 'unpaid')
  order.status = OrderStatus.closed
  reserve(world, user, order, false)
}
