import { family, type Untyped } from './endpoint'
import type { Loose, PackageCouponEntry } from './records'

/** The coupons of a gift package's rule that wait for the user. */
export interface PackageCouponRule {
  /** 2 when a sharer has passed them on, otherwise they are the user's own, doubled. */
  type: Loose
  rule_id: Loose
  /** The order that the sharer got his package for. */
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

/** Coupons that the user can pass on. */
export interface SharedCouponPackage {
  name: string
  coupons: PackageCouponEntry[]
  package_qcode_id: Loose
  rule_id: Loose
  order_id: Loose
}

export interface PackageQrcodePaths {
  '/PackageQrcode/getOnlyCoupon': (sent: { rule_id?: Loose }) => PackageCouponRule[]
  '/PackageQrcode/recieveCoupon': (sent: { rule_id: Loose; order_id: Loose; share_user_id?: Loose }) => ReceivedPackage
  '/PackageQrcode/recieveInflateCoupon': (sent: { rule_id: Loose }) => ReceivedPackage
  '/PackageQrcode/inflateCoupon': () => SharedCouponPackage[]
  '/PackageQrcode/exchange': Untyped
  '/PackageQrcode/index': Untyped
}

const endpoint = family<PackageQrcodePaths>()

export const apiPackageQrcodeGetOnlyCoupon = endpoint('/PackageQrcode/getOnlyCoupon')
export const apiPackageQrcodeRecieveCoupon = endpoint('/PackageQrcode/recieveCoupon')
export const apiPackageQrcodeRecieveInflateCoupon = endpoint('/PackageQrcode/recieveInflateCoupon')
export const apiPackageQrcodeInflateCoupon = endpoint('/PackageQrcode/inflateCoupon')
export const apiPackageQrcodeExchange = endpoint('/PackageQrcode/exchange')
export const apiPackageQrcodeIndex = endpoint('/PackageQrcode/index', { login: false })
