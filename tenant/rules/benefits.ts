import type { CouponSummary, PackageCouponEntry } from '../../src/common/api/records'
import type { CouponTab } from '../../src/common/api/user'
import type { CouponInHand, User } from '../state/user.ts'
import type { World } from '../state/world.ts'

const couponStates = { wait: '去使用', use: '已使用', expire: '已过期' }

export const couponStateOf = (tab_type: CouponTab) => ({ tab_type, status_str: couponStates[tab_type] })

/** A coupon in a user's wallet. Each copy has its own id, `ownId`. */
export function holdCoupon(ownId: number, coupon: CouponSummary, tab_type: CouponTab = 'wait'): CouponInHand {
  const { id, name, discount_type, discount_amount, min_pay_amount, consume_desc, valid_end_time, products } = coupon
  return {
    id: ownId,
    coupon_id: Number(id),
    coupon_name: name,
    discount_type,
    discount_amount,
    min_pay_amount,
    rang_name: consume_desc,
    products,
    valid_end_time,
    ...couponStateOf(tab_type),
  }
}

/** Adds `num` copies of each coupon to the user's wallet. */
export function giveCoupons(world: World, { has }: User, granted: PackageCouponEntry[]) {
  for (const { num, detail } of granted)
    has.coupons.unshift(...Array.from({ length: Number(num) }, () => holdCoupon(world.newId(), detail)))
}
