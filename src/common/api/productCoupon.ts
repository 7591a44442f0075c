import { family, type Untyped } from './endpoint'
import type { CouponSummary, Loose, ProductSummary } from './records'

/** A coupon that is sold. */
export interface ProductCouponSummary extends Pick<
  CouponSummary,
  'id' | 'name' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  img: string
  virtual_sales?: Loose
  price?: Loose
}

/** An order of coupons that are sold. */
export interface ProductCouponOrder {
  order_no: string
  /** 1 paid and issued, 3 paid back and void. */
  status: Loose
  detail: (Pick<ProductSummary, 'id' | 'name' | 'img' | 'product_type' | 'product_type_name' | 'sale_price'> &
    Pick<CouponSummary, 'discount_type' | 'discount_amount' | 'min_pay_amount'>)[]
  price: Loose
  discount_price: Loose
  pay_price: Loose
  create_time: string
  payment_time: string
  refund_time: string
}

export interface ProductCouponPaths {
  '/productCoupon/orderDetail': (sent: { id: Loose }) => ProductCouponOrder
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
