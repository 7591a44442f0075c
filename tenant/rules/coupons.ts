import type { CouponSummary } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { priceLine, toFen } from './pricing.ts'
import { isGoods } from './products.ts'
import { isSame } from './rows.ts'

const heldBy = (user: User | undefined, { id }: CouponSummary) =>
  user?.has.coupons.filter(({ coupon_id }) => isSame(coupon_id, id)) ?? []

const isUnused = (user: User | undefined, coupon: CouponSummary) =>
  heldBy(user, coupon).some(({ tab_type }) => tab_type === 'wait')

/** A coupon is claimed once: it stays claimed when it is used or has expired. */
export const offeredTo = (user: User | undefined, coupon: CouponSummary) => ({
  ...coupon,
  is_receive: Number(heldBy(user, coupon).length > 0),
})

/** The coupons that hold for this product at this amount of fen, the best first. */
const couponsAt = ({ coupons }: World, ware: Ware, due: number) =>
  coupons
    .filter(({ products }) => products?.some(({ id }) => id === ware.id) ?? true)
    .filter(({ min_pay_amount }) => due > 0 && due >= toFen(min_pay_amount))
    .sort((a, b) => Number(b.discount_amount) - Number(a.discount_amount))

/** Those of them that the user has yet to use. */
export const usableCoupons = (world: World, user: User | undefined, ware: Ware, due: number) =>
  couponsAt(world, ware, due)
    .filter((coupon) => isUnused(user, coupon))
    .map((coupon) => offeredTo(user, coupon))

/** A product's page offers the coupons whose threshold can be reached: with goods, by more pieces, any. */
export function couponsOn(world: World, user: User | undefined, ware: Ware) {
  const dues = ware.specs.map((spec) => priceLine(spec, ware).due)
  const offered = couponsAt(world, ware, isGoods(ware) ? Infinity : Math.max(...dues))
  const coupons = offered.map((coupon) => offeredTo(user, coupon))
  return {
    coupons,
    coupon: coupons.find(({ products }) => products) ?? coupons[0] ?? null,
    noreceive_coupons: coupons.filter(({ is_receive }) => !is_receive),
    receive_coupons: coupons.filter((coupon) => isUnused(user, coupon)),
    user_coupon: usableCoupons(world, user, ware, dues[0]),
  }
}
