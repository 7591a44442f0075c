import type { CouponSummary } from '@/common/api/records'
import { isOne } from '@/common/utils/loose'

export const hasThreshold = (coupon: CouponSummary) => !isOne(coupon.discount_type)

export const kindOf = (coupon: CouponSummary) => (hasThreshold(coupon) ? '满减' : '立减')
