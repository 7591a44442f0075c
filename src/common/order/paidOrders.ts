import { shallowReactive } from 'vue'
import type { Loose } from '@/common/api/records'

const ids = shallowReactive(new Set<string>())

/** The orders that this phone has paid. The server may need a while to learn of it, and still call them unpaid. */
export const paidOrders = {
  add: (id: Loose) => ids.add(String(id)),
  has: (id: Loose) => ids.has(String(id)),
}
