import { family, type Untyped } from './endpoint'

export interface CouponPaths {
  '/coupon/poster': Untyped
}

const endpoint = family<CouponPaths>()

export const apiCouponPoster = endpoint('/coupon/poster', { login: false })
