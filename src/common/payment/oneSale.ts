import { ref } from 'vue'
import { onBackKey } from '@/platform/pages'

/** A sale is running on one of the pages. Shared by all pages, because one that opens during a payment must see it, too. */
export const isPaying = ref(false)

/** Runs a sale from the user's confirmation until its ending is done. Until then no other sale starts, on any page. */
export function useOneSale() {
  // If the user left now, they wouldn't see that they have bought the product, and could buy it again.
  onBackKey(() => isPaying.value)

  return async (sell: () => Promise<unknown>) => {
    if (isPaying.value) return
    isPaying.value = true
    try {
      await sell()
    } finally {
      isPaying.value = false
    }
  }
}
