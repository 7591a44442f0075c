/** The checkout: prices, new orders and their payment. The orders that the user has made are in `user.ts`. */
import { family } from './endpoint'
import type { MemberOffer } from './productDetail'
import type { Loose, Maybe, PaymentResult, PayType, ProductSummary, UsableCoupon } from './records'

/** `number` pieces of one specification. */
export interface OrderLine {
  product_id: Loose
  attr_id: Loose
  number: number
}

/**
 * What a line costs: `price` before its reductions, `payAmount` after them. This is intended: coupons aren't subtracted,
 * because the cart adds up these prices.
 */
export interface PriceQuote {
  priceData: { payAmount: Loose; price: Loose; discountAmount: Loose }
  /** The coupons that the user can use for this line, the best first. */
  user_coupon: UsableCoupon[]
  /** The products in a bundle, and their kinds. */
  detail_specs?: { product: ProductSummary }[]
  product_types?: { type: Loose; title: string }[]
}

/** What to order: one product, or lines of the cart. The ids in `cart_ids` are joined by commas. */
interface Wanted {
  type?: Loose
  product_id?: Loose
  attr_id?: Loose
  number?: Loose
  cart_ids?: Loose
}

/** What the buyer has chosen for the order. 0 or a missing field means nothing. */
interface Choices {
  /** 0 if nothing is shipped. */
  address_id?: Loose
  coupon_id?: Loose
  /** A member level for the term `valid_date`, or a savings card, which the buyer adds to the order. */
  level_id?: Loose
  valid_date?: Loose
  card_id?: Loose
}

export type OrderRequest = Wanted & Choices

export interface PreviewLine {
  product_type: Loose
  name: string
  img: string
  /** The first one is the specification of this line. */
  specs: { name: string; sale_price: Loose; number: Loose }[]
  gift?: Pick<ProductSummary, 'img'>[]
  /** What exams and clock-in products show on their tile instead of a picture. */
  background_color?: string
  sub_title?: string
}

/** The amounts that make up the price of an order, ready to be shown. */
export interface OrderAmounts {
  price: Loose
  shippingFee: Loose
  /** The price of a member level and of a savings card that the buyer has added. */
  vipAmount: Loose
  savingAmount: Loose
  activityAmount: Loose
  /** The members' price in tenths of the full price, and how much it saves. */
  vipDiscount: Loose
  vipDiscountAmount: Loose
  couponFee: Loose
  payAmount: Loose
}

/** The member level or the savings card that the buyer can add to the order. `id` is 0 if there is none. */
export interface OrderOffer extends Omit<MemberOffer, 'checked'> {
  /** For a card: the price for a new buyer, and the price for a renewal. */
  price?: Loose
  renewal_price?: Loose
  checked?: { price: Loose; valid_date: Loose; valid_date_str: string }
}

export interface OrderPreview {
  info: PreviewLine[]
  priceData: OrderAmounts
  user_coupon?: UsableCoupon[]
  /** The coupon that is included in these amounts, or 0. */
  coupon_id: Loose
  vip_recommend?: Maybe<OrderOffer>
}

export interface OrderPaths {
  '/order/sure': (sent: OrderRequest & { share_id?: Loose }) => OrderPreview
  '/order/calcPrice': (sent: OrderLine & { action: 'calc' }) => PriceQuote
  /** Fails if the line can't be put into the cart. */
  '/order/checkNumber': (sent: OrderLine) => unknown
  '/order/payAgainOrder': (sent: { orderid: Loose; pay_type: PayType; isgzh: 0 }) => PaymentResult
  '/order/create': (
    sent: OrderRequest & {
      use_point: 0
      share_id: Loose
      yguserid: Loose
      customer_notes: string
      pay_type: PayType
      paymethod: PayType
      isgzh: 0
    },
  ) => PaymentResult
}

const endpoint = family<OrderPaths>()

export const apiOrderSure = endpoint('/order/sure')
export const apiOrderCalcPrice = endpoint('/order/calcPrice')
export const apiOrderCheckNumber = endpoint('/order/checkNumber', { changes: false, delay: 2000 })
export const apiOrderPayAgainOrder = endpoint('/order/payAgainOrder', { delay: 2000, recordedIn: '我的订单' })
export const apiOrderCreate = endpoint('/order/create', { delay: 2000, recordedIn: '我的订单' })
