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

/** From which amount on a coupon holds. Places have words of their own for the threshold. */
export const conditionOf = (
  coupon: Kind & Pick<CouponSummary, 'min_pay_amount'>,
  threshold = (amount: Loose) => `满${amount}元可用`,
) => (hasThreshold(coupon) ? threshold(coupon.min_pay_amount) : '无门槛立减券')
