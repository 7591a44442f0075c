import type { CouponSummary } from '../../src/common/api/records'
import type { MemberLevel, SavingsCard as CardOffer } from '../../src/common/api/vipLevel'

/** A member level, without the data of the signed-in user. A higher level has a higher id. */
export type Level = Omit<MemberLevel, 'user_info'>

/** It is valid for `valid_duration` days from the day on which the user claims it. */
export interface CardCoupon extends CouponSummary {
  valid_duration: number
}

export interface SavingsCard extends Pick<CardOffer, 'id' | 'name' | 'price' | 'renewal_price'> {
  total_week: number
  /** The coupons of each week. After the last week the list starts again. */
  coupons: CardCoupon[][]
}

/** A level that a user has bought or got as a gift, with its last day. */
export interface LevelTerm {
  level: number
  end_time: string
}

/** A savings card that a user has bought. Its weeks are counted from `first_day`. */
export interface CardTerm {
  card: number
  first_day: string
  /** The claimed coupons: the week, the position in that week, and the id of the user's coupon. */
  claims: { week: number; key: number; coupon: number }[]
}
