import type { ProductCouponOrder } from '@/common/api/productCoupon'
import { CouponOrderStatus } from '@/common/api/statuses'
import { couponWords, isKnownKind } from '@/common/coupon/couponKind'

/** What the page shows for each status of an order. For other statuses it shows nothing. */
export const states = {
  [CouponOrderStatus.paid]: { icon: 'passed', title: '完成支付', note: '优惠券已发放用户' },
  [CouponOrderStatus.refunded]: { icon: 'tosend', title: '售后完成', note: '卖家已退款，发放优惠券已失效' },
}

type Terms = Pick<ProductCouponOrder['detail'][number], 'discount_type' | 'discount_amount' | 'min_pay_amount'>

/** How much a sold coupon saves, in one line. Undefined for a kind of coupon that the app doesn't know. */
export const termsOf = (coupon: Terms) => (isKnownKind(coupon) ? ` ${couponWords(coupon).bought}` : undefined)
