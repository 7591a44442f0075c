import { shallowReactive } from 'vue'
import type { Loose } from '@/common/api/records'

function rememberPaid() {
  const ids = shallowReactive(new Set<string>())
  return { add: (id: Loose) => ids.add(String(id)), has: (id: Loose) => ids.has(String(id)) }
}

/** The orders that were paid on this phone. The server may still call them unpaid for a while. */
export const paidOrders = rememberPaid()
/** The ids of the orders at a school are separate from those in the shop. */
export const paidSchoolOrders = rememberPaid()
