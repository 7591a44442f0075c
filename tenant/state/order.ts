import type { ProductReview } from '../../src/common/api/comment'
import type { PayType, ProductSummary } from '../../src/common/api/records'
import type { OrderStatus, RefundStatus } from '../../src/common/api/statuses'
import type { Order, OrderedProduct, PastRefund, RefundRecord } from '../../src/common/api/user'

/** An after-sale request, open or closed. */
export interface Refund extends RefundRecord, Pick<PastRefund, 'refund_time' | 'refuse_time' | 'refuse_reason'> {
  type: 'REFUND' | 'RETURN' | 'BARTER'
  refund_status: RefundStatus
  /** The buyer must send the goods back before this time. */
  backUntil: number
}

/** The buyer's review of one product of the order. */
type Review = Pick<ProductReview, 'score' | 'content' | 'create_time'> & { product_id: number }

/** This server never deletes a product, so each line has one. */
export type OrderLine = OrderedProduct & { product: ProductSummary }

/** A shop order with the data that only the server has. */
export interface ShopOrder extends Order {
  status: OrderStatus
  detail: OrderLine[]
  payUntil: number
  /** The latest first. */
  refunds: Refund[]
  /** Its status before the after-sale request. The order returns to it, unless all its products are refunded or exchanged. */
  statusBefore: OrderStatus
  reviews: Review[]
  /** The id of the buyer's coupon that it uses. */
  coupon?: number
  /** Undefined until the order is paid. */
  paidBy?: PayType
  /** Bought together with the order, and granted with the payment: a member level or a savings card. */
  membership?: { level_id: number; days: number } | { card_id: number }
}
