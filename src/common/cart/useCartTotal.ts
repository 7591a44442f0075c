import { ref, watch } from 'vue'
import { apiOrderCalcPrice, type OrderLine } from '@/common/api/order'
import { RequestError } from '@/common/api/request'
import { useNewest } from '@/common/hooks/useNewest'
import { showToast } from '@/platform/dialogs'
import { reportError, ShownError } from '@/platform/errors'

/** In cents, which add up without a remainder. */
async function priceOf(line: OrderLine) {
  const quote = await apiOrderCalcPrice({ ...line, action: 'calc' })
  const yuan = parseFloat(String(quote?.priceData?.payAmount))
  if (Number.isNaN(yuan)) throw new RequestError('网络请求异常')
  return Math.round(yuan * 100)
}

/** What the server asks for some lines, priced one after another, and anew whenever they change. */
export function useCartTotal(lines: () => OrderLine[]) {
  /** With two decimals; none after a failure. While `isPricing` it is still that of the lines before. */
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
