import { family, type Untyped } from './endpoint'

export interface PackageQrcodePaths {
  '/PackageQrcode/getOnlyCoupon': Untyped
  '/PackageQrcode/recieveCoupon': Untyped
  '/PackageQrcode/recieveInflateCoupon': Untyped
  '/PackageQrcode/inflateCoupon': Untyped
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
