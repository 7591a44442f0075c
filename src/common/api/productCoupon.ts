import { family } from './endpoint'
import type { MemberOffer } from './productDetail'
import type { CouponSummary, Loose, Maybe, Paging, PaymentResult, PayType, ProductSummary } from './records'

/** A coupon that the tenant sells. */
export interface ProductCouponSummary extends Pick<
  CouponSummary,
  'id' | 'name' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  img: string
  virtual_sales?: Loose
  price?: Loose
}

export type ProductCouponSort = 'sort' | 'create_time' | 'real_sales' | 'price'

/** A coupon that the tenant sells, as its page shows it. */
export interface ProductCouponDetail {
  id: Loose
  name: string
  head_imgs: string[]
  price: Loose
  original_price: Loose
  virtual_sales: Loose
  discount_type: Loose
  /** 1 if the coupon is only valid for `canproduct`. */
  range_type: Loose
  canproduct?: ProductSummary[]
  /** How many copies the buyer gets, and for how many days each is valid. */
  user_receive_number: Loose
  valid_duration: Loose
  is_member_discount: Loose
  /** 1 if the buyer gets the money back when the coupon expires unused. */
  after_sales_service: Loose
  /** Rich text. */
  content: string
  vip_recommend?: Maybe<MemberOffer>
}

/** What the user gets for inviting friends. */
export interface CouponInviteDetail {
  name: string
  /** The reward for each friend, in yuan. */
  discount_amount: Loose
  sharenum: Loose
  /** Plain text. */
  share_rule: string
  /** The users who have been rewarded recently. */
  logs: { avatar: string; nickname_two: string; remark: string }[]
  /** 1 if the user is signed in and the server knows their phone number. */
  isLogin: Loose
  mobile?: string
}

/** An order for coupons that the tenant sells. */
export interface ProductCouponOrder {
  order_no: string
  /** One of CouponOrderStatus's codes. The coupons of a refunded order can't be used. */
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
  '/productCoupon/list': (
    sent: Paging & {
      keyword: string
      sortType: ProductCouponSort
      pricesort: 'asc' | 'desc'
    },
  ) => ProductCouponSummary[]
  /** The link with which the user invites friends. */
  '/productCoupon/shareUrl': (sent: { id: Loose }) => string
  '/productCoupon/couponDetail': (sent: { id: Loose }) => CouponInviteDetail
  '/productCoupon/couponCreateOrder': (sent: {
    coupon_id: Loose
    share_id?: Loose
    yguserid?: Loose
    /** The payment method is sent under both names. */
    pay_type: PayType
    paymethod: PayType
    isgzh: 0
  }) => PaymentResult
  /** Returns the address of the picture. */
  '/productCoupon/createPoster': (sent: { id: Loose }) => string
  '/productCoupon/detail': (sent: { id: Loose }) => ProductCouponDetail
}

const endpoint = family<ProductCouponPaths>()

export const apiProductCouponOrderDetail = endpoint('/productCoupon/orderDetail')
export const apiProductCouponList = endpoint('/productCoupon/list')
export const apiProductCouponShareUrl = endpoint('/productCoupon/shareUrl', { login: false })
export const apiProductCouponCouponDetail = endpoint('/productCoupon/couponDetail', { login: false })
export const apiProductCouponCouponCreateOrder = endpoint('/productCoupon/couponCreateOrder', {
  recordedIn: '我的优惠券',
})
export const apiProductCouponCreatePoster = endpoint('/productCoupon/createPoster', { login: false })
export const apiProductCouponDetail = endpoint('/productCoupon/detail', { login: false })
