import { ref, watch } from 'vue'
import type { OrderLine, PriceQuote } from '@/common/api/order'
import type { Loose, ProductSpec } from '@/common/api/records'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { useSpecChoice } from './useSpecChoice'

/** A `SpecSheet` that opens when the price has loaded. The user can only buy at the price that it shows. */
export function usePurchaseSheet(
  product: () => { id: Loose; specs?: ProductSpec[] } | undefined,
  onQuote?: (quote?: PriceQuote) => unknown,
) {
  const page = usePage()
  const choice = useSpecChoice(product)
  const isOpen = ref(false)

  watch(choice.quote, (quote) => onQuote?.(quote), { flush: 'sync' })

  // A reload of the page may change the choice or its price while the sheet is open or opening.
  watch([isOpen, choice.specs], ([open], [wasOpen]) => open && (wasOpen || !choice.isPriced.value) && priceOrClose())

  async function priceOrClose() {
    if (!choice.spec.value) return (isOpen.value = false)
    await choice.price().catch((failure) => {
      // The last choice that had a price may be gone, so there may be none to go back to.
      if (!choice.isPriced.value) isOpen.value = false
      throw failure
    })
  }

  const open = oneAtATime(async () => {
    // If the price fails, the choice must not go back to one from an earlier opening.
    if (!isOpen.value) choice.forgetPrice()
    if (!choice.spec.value) showToast('该商品暂无可选规格')
    else if (await choice.price()) page.ifOnTop(() => (isOpen.value = true))
  })

  /**
   * For the sheet's button. Waits if the price is still loading. Buys nothing if the price fails or the user changes the choice.
   */
  const confirm = oneAtATime(async (buy: (line: OrderLine) => unknown) => {
    if (!(await choice.whenPriced()) || !isOpen.value) return
    isOpen.value = false
    await page.ifOnTop(() => buy(choice.line.value!))
  })

  return { choice, isOpen, open, confirm }
}
