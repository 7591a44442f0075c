import type { CouponSummary } from '../../src/common/api/records'
import type { MemberLevel, SavingsCard as CardOffer } from '../../src/common/api/vipLevel'

/** A member level, the same for everybody. A higher one has a higher id. */
export type Level = Omit<MemberLevel, 'user_info'>

/** It holds for so many days from the one on which it is claimed. */
export interface CardCoupon extends CouponSummary {
  valid_duration: number
}

export interface SavingsCard extends Pick<CardOffer, 'id' | 'name' | 'price' | 'renewal_price'> {
  total_week: number
  /** What it gives in its weeks, beginning anew after the last. */
  coupons: CardCoupon[][]
}

/** A level that somebody has bought or been given, up to its last day. */
export interface LevelTerm {
  level: number
  end_time: string
}

/** A savings card as it was bought: its weeks are counted from its first day. */
export interface CardTerm {
  card: number
  first_day: string
  /** The week, the position in it, and the id under which he holds the coupon. */
  claims: { week: number; key: number; coupon: number }[]
}
