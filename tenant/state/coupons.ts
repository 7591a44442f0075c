import type { GiftPackage as PackageRecord, GiftPackageRule } from '../../src/common/api/PackageQrcode'
import type { CouponInviteDetail, ProductCouponDetail, ProductCouponSummary } from '../../src/common/api/productCoupon'
import type { GrantedCoupon } from '../../src/common/api/records'

/** A coupon that is sold, whatever of it is asked for. */
export type SoldCoupon = ProductCouponSummary & Omit<ProductCouponDetail, 'vip_recommend'> & { id: number }

/** What somebody gets who invites his friends. */
export interface Invitation extends Pick<CouponInviteDetail, 'name' | 'discount_amount' | 'share_rule'> {
  id: number
}

/** What an order of at least `min_price` earns. */
export interface GiftRule extends GiftPackageRule {
  id: number
  coupons: (GrantedCoupon & GiftPackageRule['coupons'][number])[]
  /** The level that `vip` tells of, and for how long. */
  level?: { id: number; days: number }
}

/** The rules rise with the amount. */
export interface GiftPackage extends PackageRecord {
  id: number
  rules: GiftRule[]
}

/** A gift package that somebody has got for an order, and may pass on. */
export interface ReceivedGift {
  order_id: number
  package_id: number
  rule_id: number
  /** So many friends have claimed its coupons since he was last thanked for it with as many more of his own. */
  thanks: number
}

/** The coupons of a package that a friend has passed on. */
export interface FriendsGift {
  order_id: number
  rule_id: number
  isClaimed: boolean
}
