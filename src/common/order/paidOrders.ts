import { shallowReactive } from 'vue'
import type { Loose } from '@/common/api/records'

const ids = shallowReactive(new Set<string>())

/** The orders that were paid on this phone. The server may still call them unpaid for a while. */
export const paidOrders = {
  add: (id: Loose) => ids.add(String(id)),
  has: (id: Loose) => ids.has(String(id)),
}
