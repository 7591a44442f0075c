import { computed, ref, shallowRef } from 'vue'
import { apiOrderCalcPrice, type OrderLine, type PriceQuote } from '@/common/api/order'
import type { Loose, ProductSpec } from '@/common/api/records'
import { useNewest } from '@/common/hooks/useNewest'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { listOf, sameId } from '@/common/utils/loose'

export type SpecChoice = ReturnType<typeof useSpecChoice>

const isSameLine = (a?: OrderLine, b?: OrderLine) => !!a && a.attr_id === b?.attr_id && a.number === b.number

/** Which specification of a product the user wants, how many pieces, and what the server asks for that. */
export function useSpecChoice(product: () => { id: Loose; specs?: ProductSpec[] } | undefined) {
  const specs = computed(() => listOf(product()?.specs))
  const chosenId = ref<Loose>()
  const spec = computed(
    () => specs.value.find(({ id }) => sameId(id, chosenId.value)) ?? (specs.value[0] as ProductSpec | undefined),
  )
  const quantity = ref(1)
  const line = computed<OrderLine | undefined>(
    () => spec.value && { attr_id: spec.value.id, number: quantity.value, product_id: product()!.id },
  )

  const priced = shallowRef<{ line: OrderLine; quote?: PriceQuote }>()
  /** The last answer. It may be that of another choice: see `isPriced`. */
  const quote = computed(() => priced.value?.quote)
  const isPriced = computed(() => isSameLine(priced.value?.line, line.value))

  const newest = useNewest()
  /** How the latest call will end, while it is out. */
  let outcome: Promise<boolean> | undefined

  async function ask(asked: OrderLine) {
    const isNewest = newest()
    try {
      const answer = await apiOrderCalcPrice({ ...asked, action: 'calc' })
      if (isNewest()) priced.value = { line: asked, quote: answer }
      return isNewest()
    } catch (failure) {
      if (!isNewest()) return false
      if (priced.value) [chosenId.value, quantity.value] = [priced.value.line.attr_id, priced.value.line.number]
      throw failure
    } finally {
      if (isNewest()) outcome = undefined
    }
  }

  /**
   * Asks what the present choice costs, and says whether the answer is there and still wanted. A visitor is sent to
   * sign in. A failure is thrown, and the choice goes back to what was priced last.
   */
  async function price() {
    if (!userStore().isLogin) return goLogin().then(() => false)
    return !!line.value && (outcome = ask(line.value))
  }

  /** Waits for a price that is on its way. False if that fails or the choice moves on meanwhile. */
  async function whenPriced() {
    if (outcome && !(await outcome.catch(() => false))) return false
    return isPriced.value
  }

  function choose({ id }: ProductSpec) {
    chosenId.value = id
    return price()
  }

  function step(by: 1 | -1) {
    quantity.value = Math.max(quantity.value + by, 1)
    return price()
  }

  /** Goes back to the first specification, when the product has been loaded again. */
  const reset = () => (chosenId.value = undefined)
  const forgetPrice = () => (priced.value = undefined)

  return { specs, spec, quantity, line, quote, isPriced, price, whenPriced, choose, step, reset, forgetPrice }
}
