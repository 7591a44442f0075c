import type { ProductReview } from '../../src/common/api/comment'
import type { PayType } from '../../src/common/api/records'
import type { OrderStatus, RefundStatus } from '../../src/common/api/statuses'
import type { Order, PastRefund, RefundRecord } from '../../src/common/api/user'

/** An after-sale request, for as long as it runs and afterwards. */
export interface Refund extends RefundRecord, Pick<PastRefund, 'refund_time' | 'refuse_time' | 'refuse_reason'> {
  type: 'REFUND' | 'RETURN' | 'BARTER'
  refund_status: RefundStatus
  /** The buyer has until then to send the goods back. */
  backUntil: number
}

/** What a buyer has written about one of his products. */
type Review = Pick<ProductReview, 'score' | 'content' | 'create_time'> & { product_id: number }

/** A shop order, with what only the server needs. */
export interface ShopOrder extends Order {
  status: OrderStatus
  payUntil: number
  /** The latest first. */
  refunds: Refund[]
  /** Where it stood before an after-sale request. */
  statusBefore: OrderStatus
  reviews: Review[]
  /** The coupon that it uses, by the id under which its buyer holds it. */
  coupon?: number
  /** Nothing before it is paid. */
  paidBy?: PayType
  /** What is bought along and granted with the payment: a level for so many days, or a savings card. */
  membership?: { level_id: number; days: number } | { card_id: number }
}
