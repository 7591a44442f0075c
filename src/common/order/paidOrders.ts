import type { Loose } from '@/common/api/records'
import { OrderStatus, ScheduleOrderStatus } from '@/common/api/statuses'
import { purchases, type Purchase } from '@/common/payment/purchases'
import type { SaleKind } from '@/common/payment/saleKinds'
import { isValue, sameId } from '@/common/utils/loose'

const mayBePaid = ({ state }: Purchase) => state === 'interrupted' || state === 'paid' || state === 'confirmed'

/** The orders of one kind that were paid on this phone in the last minutes, or may have been. */
function paidOrdersOf(kind: SaleKind, unpaid: number) {
  const has = (id?: Loose) =>
    purchases.ofKind(kind).some((purchase) => sameId(purchase.order_id, id) && mayBePaid(purchase))
  return {
    has,
    /** Whether the order was paid, but the server calls it unpaid. The user must not pay it again, and not cancel it. */
    isUnconfirmed: ({ id, status }: { id: Loose; status: Loose }) => isValue(status, unpaid) && has(id),
  }
}

export const paidOrders = paidOrdersOf('order', OrderStatus.unpaid)
export const paidSchoolOrders = paidOrdersOf('schoolOrder', ScheduleOrderStatus.unpaid)
