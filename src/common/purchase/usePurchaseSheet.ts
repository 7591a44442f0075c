import { ref, watch } from 'vue'
import type { OrderLine, PriceQuote } from '@/common/api/order'
import type { Loose, ProductSpec } from '@/common/api/records'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { usePage } from '@/platform/pages'
import { isSameLine, useSpecChoice } from './useSpecChoice'

export type PurchaseSheet = ReturnType<typeof usePurchaseSheet>

/** A `SpecSheet` that opens once the price is there, and lets nothing be bought but at the amounts that it shows. */
export function usePurchaseSheet(
  product: () => { id: Loose; specs?: ProductSpec[] } | undefined,
  onQuote?: (quote?: PriceQuote) => unknown,
) {
  const page = usePage()
  const choice = useSpecChoice(product)
  const isOpen = ref(false)

  watch(choice.quote, (quote) => onQuote?.(quote), { flush: 'sync' })

  // a reload of the product may change the choice below the open sheet, or while it opens
  watch([isOpen, choice.line], ([open, line]) => {
    if (!line) isOpen.value = false
    else if (open && !choice.isPriced.value && !choice.isAsked.value) return priceOrClose()
  })

  async function priceOrClose() {
    try {
      await choice.price()
    } catch (failure) {
      // what was priced last may be gone, so that there is nothing to go back to
      if (!choice.isPriced.value) isOpen.value = false
      throw failure
    }
  }

  const open = oneAtATime(async () => {
    if (!isOpen.value) choice.forgetPrice()
    if (await choice.price()) page.ifOnTop(() => (isOpen.value = true))
  })

  /** The sheet's button: it waits for a price that is on its way, and buys nothing if that fails or the choice moves. */
  const confirm = oneAtATime(async (buy: (line: OrderLine) => unknown) => {
    const line = choice.line.value
    await choice.whenAnswered()
    if (!line || !isOpen.value || !choice.isPriced.value || !isSameLine(line, choice.line.value)) return
    isOpen.value = false
    await page.ifOnTop(() => buy(line))
  })

  return { choice, isOpen, open, confirm }
}
