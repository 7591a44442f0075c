import { computed, ref, shallowRef } from 'vue'
import { apiOrderCalcPrice, type OrderLine, type PriceQuote } from '@/common/api/order'
import type { Loose, ProductSpec } from '@/common/api/records'
import { useNewest } from '@/common/hooks/useNewest'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { listOf, sameId } from '@/common/utils/loose'

export type SpecChoice = ReturnType<typeof useSpecChoice>

const isSameLine = (a?: OrderLine, b?: OrderLine) => !!a && a.attr_id === b?.attr_id && a.number === b.number

/** The specification and the quantity that the user has chosen, and the server's price for them. */
export function useSpecChoice(product: () => { id: Loose; specs?: ProductSpec[] } | undefined) {
  const specs = computed(() => listOf(product()?.specs))
  /** It stays when the product loads again. If the specification is gone then, the first one is chosen. */
  const chosenId = ref<Loose>()
  const spec = computed(
    () => specs.value.find(({ id }) => sameId(id, chosenId.value)) ?? (specs.value[0] as ProductSpec | undefined),
  )
  const quantity = ref(1)
  const line = computed<OrderLine | undefined>(
    () => spec.value && { attr_id: spec.value.id, number: quantity.value, product_id: product()!.id },
  )

  const priced = shallowRef<{ line: OrderLine; quote?: PriceQuote }>()
  /** The last answer. It may belong to an earlier choice: see `isPriced`. */
  const quote = computed(() => priced.value?.quote)
  const isPriced = computed(() => isSameLine(priced.value?.line, line.value))

  const newest = useNewest()
  /** The result of the latest call, while it is running. */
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
   * Loads the price of the current choice. Resolves to true if the price has arrived and the choice is still the same. If the
   * user isn't signed in, opens the sign-in page. If the load fails, this rejects, and the choice goes back to the last one that
   * had a price.
   */
  async function price() {
    if (!userStore().isLogin) return goLogin().then(() => false)
    return !!line.value && (outcome = ask(line.value))
  }

  /** Waits if a price is loading. Resolves to false if it fails or the user changes the choice in the meantime. */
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

  const forgetPrice = () => (priced.value = undefined)

  return { specs, spec, quantity, line, quote, isPriced, price, whenPriced, choose, step, forgetPrice }
}
