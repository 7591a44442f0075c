import { family } from './endpoint'
import type { CouponSummary, Loose, Maybe, PackageCouponEntry, ProductSummary } from './records'

/** Coupons from a gift package that the user can claim. */
export interface PackageCouponRule {
  /** 2: another user has shared them. Otherwise they are the user's own coupons, doubled. */
  type: Loose
  rule_id: Loose
  /** The order for which the other user got the package. */
  order_id: Loose
  rule_name: string
  left_count: Loose
  coupons: PackageCouponEntry[]
}

export interface ReceivedPackage {
  name: string
  rule_id?: Loose
  order_id?: Loose
}

/** Coupons that the user can share. */
export interface SharedCouponPackage {
  name: string
  coupons: PackageCouponEntry[]
  package_qcode_id: Loose
  rule_id: Loose
  order_id: Loose
}

/** A membership that comes with a gift package. It contains only a few of the level's privileges. */
export interface GiftMembership {
  name: string
  valid_name: string
  privilege_count: Loose
  discount: Loose
  is_free_shipping: Loose
  question_analysis?: Loose[]
}

/** What the buyer gets for an order of at least `min_price`. */
export interface GiftPackageRule {
  name: string
  min_price: Loose
  total_value: Loose
  /** The codes of a coupon are beside `detail`, not in it. */
  coupons: {
    range_type: Loose
    discount_type: Loose
    num: Loose
    detail: Pick<CouponSummary, 'discount_amount' | 'min_pay_amount'>
  }[]
  gift_integral: Loose
  vip?: Maybe<GiftMembership>
  product: (Pick<ProductSummary, 'product_type' | 'product_type_name' | 'img' | 'sale_price'> & {
    product_id: Loose
    product_name: string
    attr_name: string
  })[]
}

/** What the buyer of a book gets when they enter the number of their order. */
export interface GiftPackage {
  /** How to use the gifts, and how to find the order number. Both are rich text, or empty. */
  package_qcode_use_explain: string
  gain_order_explain: string
  rules: GiftPackageRule[]
}

export interface PackageQrcodePaths {
  '/PackageQrcode/getOnlyCoupon': (sent: { rule_id?: Loose }) => PackageCouponRule[]
  '/PackageQrcode/recieveCoupon': (sent: { rule_id: Loose; order_id: Loose; share_user_id?: Loose }) => ReceivedPackage
  '/PackageQrcode/recieveInflateCoupon': (sent: { rule_id: Loose }) => ReceivedPackage
  '/PackageQrcode/inflateCoupon': () => SharedCouponPackage[]
  '/PackageQrcode/exchange': (sent: { packge_id: Loose; order_code: string }) => ReceivedPackage
  '/PackageQrcode/index': (sent: { packge_id: Loose }) => GiftPackage
}

const endpoint = family<PackageQrcodePaths>()

export const apiPackageQrcodeGetOnlyCoupon = endpoint('/PackageQrcode/getOnlyCoupon')
export const apiPackageQrcodeRecieveCoupon = endpoint('/PackageQrcode/recieveCoupon', { recordedIn: '我的优惠券' })
export const apiPackageQrcodeRecieveInflateCoupon = endpoint('/PackageQrcode/recieveInflateCoupon', {
  recordedIn: '我的优惠券',
})
export const apiPackageQrcodeInflateCoupon = endpoint('/PackageQrcode/inflateCoupon')
export const apiPackageQrcodeExchange = endpoint('/PackageQrcode/exchange', { recordedIn: '我的优惠券' })
export const apiPackageQrcodeIndex = endpoint('/PackageQrcode/index', { login: false })
