import { family } from './endpoint'
import type { CouponSummary, Loose } from './records'

/** A coupon on the page where the user can claim it. */
export interface CouponPoster extends CouponSummary {
  coupon_desc: string
  /** The text below the amount. */
  price_desc: string
  receive_begin_time: string
  receive_end_time: string
}

export interface CouponPaths {
  '/coupon/poster': (sent: { coupon_id: Loose }) => CouponPoster
}

const endpoint = family<CouponPaths>()

export const apiCouponPoster = endpoint('/coupon/poster', { login: false })
