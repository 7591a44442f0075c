import { family, type Untyped } from './endpoint'
import type { CouponSummary, Loose } from './records'

/** A coupon that is sold. */
export interface ProductCouponSummary extends Pick<
  CouponSummary,
  'id' | 'name' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  img: string
  virtual_sales?: Loose
  price?: Loose
}

export interface ProductCouponPaths {
  '/productCoupon/orderDetail': Untyped
  '/productCoupon/list': Untyped
  '/productCoupon/shareUrl': Untyped
  '/productCoupon/couponDetail': Untyped
  '/productCoupon/couponCreateOrder': Untyped
  '/productCoupon/createPoster': Untyped
  '/productCoupon/detail': Untyped
}

const endpoint = family<ProductCouponPaths>()

export const apiProductCouponOrderDetail = endpoint('/productCoupon/orderDetail')
export const apiProductCouponList = endpoint('/productCoupon/list')
export const apiProductCouponShareUrl = endpoint('/productCoupon/shareUrl', { login: false })
export const apiProductCouponCouponDetail = endpoint('/productCoupon/couponDetail', { login: false })
export const apiProductCouponCouponCreateOrder = endpoint('/productCoupon/couponCreateOrder')
export const apiProductCouponCreatePoster = endpoint('/productCoupon/createPoster', { login: false })
export const apiProductCouponDetail = endpoint('/productCoupon/detail', { login: false })
