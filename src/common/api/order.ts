import { family } from './endpoint'
import type { MemberOffer } from './productDetail'
import type { Loose, Maybe, PaymentResult, PayType, ProductSummary, UsableCoupon } from './records'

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
  user_coupon: UsableCoupon[]
  /** What a bundle holds, and the kinds of that. */
  detail_specs?: { product: ProductSummary }[]
  product_types?: { type: Loose; title: string }[]
}

/** What is to be ordered: one product, or lines of the cart by their ids, which are joined by commas. */
interface Wanted {
  type?: Loose
  product_id?: Loose
  attr_id?: Loose
  number?: Loose
  cart_ids?: Loose
}

/** What the buyer has chosen besides: 0 or nothing where he has chosen none. */
interface Choices {
  /** 0 for what isn't shipped. */
  address_id?: Loose
  coupon_id?: Loose
  /** A member level for this term, or a savings card, that is bought along. */
  level_id?: Loose
  valid_date?: Loose
  card_id?: Loose
}

export type OrderRequest = Wanted & Choices

export interface PreviewLine {
  product_type: Loose
  name: string
  img: string
  /** The first is the line's own. */
  specs: { name: string; sale_price: Loose; number: Loose }[]
  gift?: Pick<ProductSummary, 'img'>[]
  /** What exams and clock-in products show on their tile instead of a picture. */
  background_color?: string
  sub_title?: string
}

/** The sums that make up an order, as they are to be shown. */
export interface OrderAmounts {
  price: Loose
  shippingFee: Loose
  /** What a member level and a savings card cost that are bought along. */
  vipAmount: Loose
  savingAmount: Loose
  activityAmount: Loose
  /** The members' price in tenths, and what it saves. */
  vipDiscount: Loose
  vipDiscountAmount: Loose
  couponFee: Loose
  payAmount: Loose
}

/** The member level or the savings card that could be bought along. Its id is 0 when there is none. */
export interface OrderOffer extends Omit<MemberOffer, 'checked'> {
  /** Of a card: for who hasn't got it, and for who has. */
  price?: Loose
  renewal_price?: Loose
  checked?: { price: Loose; valid_date: Loose; valid_date_str: string }
}

export interface OrderPreview {
  info: PreviewLine[]
  priceData: OrderAmounts
  user_coupon?: UsableCoupon[]
  /** The coupon that these amounts count with, or 0. */
  coupon_id: Loose
  vip_recommend?: Maybe<OrderOffer>
}

export interface OrderPaths {
  '/order/sure': (sent: OrderRequest & { share_id?: Loose }) => OrderPreview
  '/order/calcPrice': (sent: OrderLine & { action: 'calc' }) => PriceQuote
  /** Refuses what may not go into the cart. */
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
export const apiOrderCheckNumber = endpoint('/order/checkNumber', { delay: 2000 })
export const apiOrderPayAgainOrder = endpoint('/order/payAgainOrder', { delay: 2000, recordedIn: '我的订单' })
export const apiOrderCreate = endpoint('/order/create', { delay: 2000, recordedIn: '我的订单' })
