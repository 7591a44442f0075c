import type { GiftPackage as PackageRecord, GiftPackageRule } from '../../src/common/api/PackageQrcode'
import type { CouponInviteDetail, ProductCouponDetail, ProductCouponSummary } from '../../src/common/api/productCoupon'
import type { GrantedCoupon } from '../../src/common/api/records'

/** A coupon that is sold, with the fields of its list and of its detail page. */
export type SoldCoupon = ProductCouponSummary & Omit<ProductCouponDetail, 'vip_recommend'> & { id: number }

/** The reward for users who invite friends. */
export interface Invitation extends Pick<CouponInviteDetail, 'name' | 'discount_amount' | 'share_rule'> {
  id: number
}

/** What the buyer gets for an order of at least `min_price`. */
export interface GiftRule extends GiftPackageRule {
  id: number
  coupons: (GrantedCoupon & GiftPackageRule['coupons'][number])[]
  /** The member level that `vip` describes, and for how many days. */
  level?: { id: number; days: number }
}

/** Its rules are sorted by `min_price`, the lowest first. */
export interface GiftPackage extends PackageRecord {
  id: number
  rules: GiftRule[]
}

/** A gift package that a user got for an order and can pass on to friends. */
export interface ReceivedGift {
  order_id: number
  package_id: number
  rule_id: number
  /** How many friends have claimed its coupons since the user last collected the reward for that. */
  thanks: number
}

/** The coupons of a gift package that the user got from a friend. */
export interface FriendsGift {
  order_id: number
  rule_id: number
  isClaimed: boolean
}
