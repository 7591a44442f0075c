import type { CouponSummary, Loose } from '@/common/api/records'
import { isOne } from '@/common/utils/loose'

/** What a small ticket says of a coupon. */
export type TileCoupon = Pick<CouponSummary, 'discount_type' | 'discount_amount' | 'min_pay_amount' | 'range_type'>

/** So many copies of it. */
export interface PackageCoupon {
  num: Loose
  detail: TileCoupon
}

type Kind = Pick<CouponSummary, 'discount_type'>

export const hasThreshold = (coupon: Kind) => !isOne(coupon.discount_type)

export const kindOf = (coupon: Kind) => (hasThreshold(coupon) ? '满减' : '立减')
