import { shallowReactive } from 'vue'
import type { Loose } from '@/common/api/records'
import { OrderStatus, ScheduleOrderStatus } from '@/common/api/statuses'
import { isValue } from '@/common/utils/loose'

const fiveMinutes = 5 * 60_000

/**
 * Remembers which orders were paid on this phone. The server learns of a payment later, and until then it calls the order unpaid.
 * If it still does so after five minutes, believe it: the payment was lost.
 */
function rememberPaid(unpaid: number) {
  const ids = shallowReactive(new Set<string>())
  const has = (id: Loose) => ids.has(String(id))
  return {
    add(id: Loose) {
      ids.add(String(id))
      setTimeout(() => ids.delete(String(id)), fiveMinutes)
    },
    has,
    /** Whether the order was paid, but the server calls it unpaid. The user must not pay it again, and not cancel it. */
    isUnconfirmed: ({ id, status }: { id: Loose; status: Loose }) => isValue(status, unpaid) && has(id),
  }
}

export const paidOrders = rememberPaid(OrderStatus.unpaid)
/** The ids of the orders at a school are separate from those in the shop. */
export const paidSchoolOrders = rememberPaid(ScheduleOrderStatus.unpaid)
