import { family } from './endpoint'
import type { MemberOffer } from './productDetail'
import type { CouponSummary, Loose, Maybe, Paging, PaymentResult, PayType, ProductSummary } from './records'

/** A coupon that is sold. */
export interface ProductCouponSummary extends Pick<
  CouponSummary,
  'id' | 'name' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  img: string
  virtual_sales?: Loose
  price?: Loose
}

export type ProductCouponSort = 'sort' | 'create_time' | 'real_sales' | 'price'

/** A coupon that is sold, on its own page. */
export interface ProductCouponDetail {
  id: Loose
  name: string
  head_imgs: string[]
  price: Loose
  original_price: Loose
  virtual_sales: Loose
  discount_type: Loose
  /** 1 when it only holds for `canproduct`. */
  range_type: Loose
  canproduct?: ProductSummary[]
  /** How many copies a purchase gives, and for how many days each holds. */
  user_receive_number: Loose
  valid_duration: Loose
  is_member_discount: Loose
  /** 1 when an unused one is paid back at its end. */
  after_sales_service: Loose
  /** Rich text. */
  content: string
  vip_recommend?: Maybe<MemberOffer>
}

/** What a user gets for the friends whom he invites. */
export interface CouponInviteDetail {
  name: string
  /** For each friend, in yuan. */
  discount_amount: Loose
  sharenum: Loose
  /** Plain text. */
  share_rule: string
  /** Who has lately been rewarded. */
  logs: { avatar: string; nickname_two: string; remark: string }[]
  /** 1 when the server knows who asks, and his phone number. */
  isLogin: Loose
  mobile?: string
}

/** An order of coupons that are sold. */
export interface ProductCouponOrder {
  order_no: string
  /** One of CouponOrderStatus's codes. The coupons of a refunded order are void. */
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
  /** The link by which friends are invited. */
  '/productCoupon/shareUrl': (sent: { id: Loose }) => string
  '/productCoupon/couponDetail': (sent: { id: Loose }) => CouponInviteDetail
  '/productCoupon/couponCreateOrder': (sent: {
    coupon_id: Loose
    share_id?: Loose
    yguserid?: Loose
    /** The method goes out under two names. */
    pay_type: PayType
    paymethod: PayType
    isgzh: 0
  }) => PaymentResult
  /** The address of a picture. */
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
