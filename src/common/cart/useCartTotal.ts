import { ref, watch } from 'vue'
import { apiOrderCalcPrice, type OrderLine } from '@/common/api/order'
import { RequestError } from '@/common/api/request'
import { useNewest } from '@/common/hooks/useNewest'
import { showToast } from '@/platform/dialogs'
import { reportError, ShownError } from '@/platform/errors'

/** The price in cents, because adding yuan would cause rounding errors. */
async function priceOf(line: OrderLine) {
  const quote = await apiOrderCalcPrice({ ...line, action: 'calc' })
  const yuan = parseFloat(String(quote?.priceData?.payAmount))
  if (Number.isNaN(yuan)) throw new RequestError('网络请求异常')
  return Math.round(yuan * 100)
}

/** The total price of some lines. The prices load one after another, and again when the lines change. */
export function useCartTotal(lines: () => OrderLine[]) {
  /** With two decimals. Undefined after a failure. While `isPricing` is true, it still belongs to the old lines. */
  const total = ref<string | undefined>('0.00')
  const isPricing = ref(false)
  const newest = useNewest()

  async function recomputeTotal() {
    const isNewest = newest()
    isPricing.value = true
    try {
      let cents = 0
      for (const line of lines()) {
        cents += await priceOf(line)
        if (!isNewest()) return
      }
      total.value = (cents / 100).toFixed(2)
    } catch (failure) {
      if (!isNewest()) return
      total.value = undefined
      if (failure instanceof ShownError) showToast(failure.message)
      else reportError(failure)
    }
    isPricing.value = false
  }

  watch(lines, recomputeTotal)

  return { total, isPricing, recomputeTotal }
}
