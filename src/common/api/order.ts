import { family, type Untyped } from './endpoint'
import type { CouponSummary, Loose, ProductSummary } from './records'

/** So many pieces of one specification. */
export interface OrderLine {
  product_id: Loose
  attr_id: Loose
  number: number
}

/** What a line costs: `price` before all reductions, `payAmount` after them. */
export interface PriceQuote {
  priceData: { payAmount: Loose; price: Loose; discountAmount: Loose }
  /** The user's coupons that an order of the line would take, the best first. */
  user_coupon: CouponSummary[]
  /** What a bundle holds, and the kinds of that. */
  detail_specs?: { product: ProductSummary }[]
  product_types?: { type: Loose; title: string }[]
}

export interface OrderPaths {
  '/order/sure': Untyped
  '/order/calcPrice': (sent: OrderLine & { action: 'calc' }) => PriceQuote
  /** Refuses what may not go into the cart. */
  '/order/checkNumber': (sent: OrderLine) => unknown
  '/order/payAgainOrder': Untyped
  '/order/create': Untyped
}

const endpoint = family<OrderPaths>()

export const apiOrderSure = endpoint('/order/sure')
export const apiOrderCalcPrice = endpoint('/order/calcPrice')
export const apiOrderCheckNumber = endpoint('/order/checkNumber', { delay: 2000 })
export const apiOrderPayAgainOrder = endpoint('/order/payAgainOrder', { delay: 2000 })
export const apiOrderCreate = endpoint('/order/create', { delay: 2000 })
