import { ref, watch } from 'vue'
import type { OrderLine, PriceQuote } from '@/common/api/order'
import type { Loose, ProductSpec } from '@/common/api/records'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { useSpecChoice } from './useSpecChoice'

/** A `SpecSheet` that opens once the price is there, and lets nothing be bought but at the amounts that it shows. */
export function usePurchaseSheet(
  product: () => { id: Loose; specs?: ProductSpec[] } | undefined,
  onQuote?: (quote?: PriceQuote) => unknown,
) {
  const page = usePage()
  const choice = useSpecChoice(product)
  const isOpen = ref(false)

  watch(choice.quote, (quote) => onQuote?.(quote), { flush: 'sync' })

  // a reload may change the choice or its price below the open sheet, or while it opens; the page's `reset` comes first
  watch([isOpen, choice.specs], ([open], [wasOpen]) => open && (wasOpen || !choice.isPriced.value) && priceOrClose(), {
    flush: 'post',
  })

  async function priceOrClose() {
    if (!choice.spec.value) return (isOpen.value = false)
    await choice.price().catch((failure) => {
      // what was priced last may be gone, so that there is nothing to go back to
      if (!choice.isPriced.value) isOpen.value = false
      throw failure
    })
  }

  const open = oneAtATime(async () => {
    // a failure mustn't lead back to the choice of an earlier opening
    if (!isOpen.value) choice.forgetPrice()
    if (!choice.spec.value) showToast('该商品暂无可选规格')
    else if (await choice.price()) page.ifOnTop(() => (isOpen.value = true))
  })

  /** The sheet's button: it waits for a price that is on its way, and buys nothing if that fails or the choice moves. */
  const confirm = oneAtATime(async (buy: (line: OrderLine) => unknown) => {
    if (!(await choice.whenPriced()) || !isOpen.value) return
    isOpen.value = false
    await page.ifOnTop(() => buy(choice.line.value!))
  })

  return { choice, isOpen, open, confirm }
}
