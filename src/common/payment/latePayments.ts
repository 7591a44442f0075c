import { shallowReactive } from 'vue'
import { storage } from '@/platform/storage'

const fiveMinutes = 5 * 60_000

/** What the user has paid for, and when. */
const payments = shallowReactive(new Map<string, number>())

function remember(what: string, paidAt: number) {
  payments.set(what, paidAt)
  setTimeout(() => payments.get(what) === paidAt && payments.delete(what), paidAt + fiveMinutes - Date.now())
}
for (const [what, paidAt] of storage.get('payments') ?? []) remember(what, paidAt)

const save = () => storage.set('payments', [...payments])

/**
 * Remembers for five minutes what the user has paid by phone. The tenant's server learns of a payment later than the phone, and
 * until then it would sell the same thing again. If it still doesn't know after this time, believe it: the payment was lost.
 * Phones often drop the app while the user pays in another one, so this survives a reload.
 */
export const latePayments = {
  add(what: string) {
    remember(what, Date.now())
    save()
  },
  delete(what: string) {
    payments.delete(what)
    save()
  },
  has: (what: string) => payments.has(what),
}
