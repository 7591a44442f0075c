import type { CouponSummary } from '@/common/api/records'
import { isOne } from '@/common/utils/loose'

type Kind = Pick<CouponSummary, 'discount_type'>

export const hasThreshold = (coupon: Kind) => !isOne(coupon.discount_type)

export const kindOf = (coupon: Kind) => (hasThreshold(coupon) ? '满减' : '立减')
