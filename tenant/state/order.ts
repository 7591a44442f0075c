import type { Loose } from '../../src/common/api/records'
import type { Order, PastRefund, RefundRecord } from '../../src/common/api/user'

type Refund = RefundRecord & Pick<PastRefund, 'refund_time' | 'refuse_time' | 'refuse_reason'> & { backUntil: number }

/** A shop order, with what only the server needs. */
export interface ShopOrder extends Order {
  payUntil: number
  /** The latest first. */
  refunds: Refund[]
  /** Where it stood before an after-sale request. */
  statusBefore: Loose
  review?: object[]
}
