import type { Loose } from '@/common/api/records'
import { OrderStatus, ScheduleOrderStatus } from '@/common/api/statuses'
import { latePayments } from '@/common/payment/latePayments'
import { isValue } from '@/common/utils/loose'

/** The orders of one kind that were paid on this phone in the last minutes. */
function paidOrdersOf(kind: string, unpaid: number) {
  const has = (id: Loose) => latePayments.has(`${kind} ${id}`)
  return {
    add: (id: Loose) => latePayments.add(`${kind} ${id}`),
    has,
    /** Whether the order was paid, but the server calls it unpaid. The user must not pay it again, and not cancel it. */
    isUnconfirmed: ({ id, status }: { id: Loose; status: Loose }) => isValue(status, unpaid) && has(id),
  }
}

export const paidOrders = paidOrdersOf('order', OrderStatus.unpaid)
/** The ids of the orders at a school are separate from those in the shop. */
export const paidSchoolOrders = paidOrdersOf('school order', ScheduleOrderStatus.unpaid)
