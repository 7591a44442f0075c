/*
 * Combines the lines of the cart with their selection, total and actions. The lines are the shared
 * state: selecting sets a flag on a line, and the piece counts and the input of the total are
 * derived from the lines. Quantity changes and removals go through `useCartLines`, and the order
 * page opens only after pending quantities are answered.
 */
import { computed, ref, watch } from 'vue'
import { ProductType } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { goPageWithLogin } from '@/common/utils/goPage'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { currentPage } from '@/platform/pages'
import { limitsOf, stepLine, type Step } from './quantities'
import { idsOf, piecesOf, shownQuantity, useCartLines, type Line } from './useCartLines'
import { useCartTotal } from './useCartTotal'

export type Cart = ReturnType<typeof useCart>

/** The cart and its actions, for `<CartView>`. The page calls `load`. */
export function useCart() {
  const { request, lines, setQuantity, remove, answered } = useCartLines()

  const selected = computed(() => lines.value.filter(({ isSelected }) => isSelected))
  // Without the length check, an empty cart would count as fully selected, since 0 equals 0.
  const isAllSelected = computed(() => !!lines.value.length && selected.value.length === lines.value.length)
  const cartCount = computed(() => piecesOf(lines.value))
  const settleCount = computed(() => piecesOf(selected.value))

  const { total, isPricing, recomputeTotal } = useCartTotal(() =>
    selected.value.map(({ spec_id, number, gid }) => ({ attr_id: spec_id, number, product_id: gid })),
  )

  const isEditing = ref(false)
  watch(lines, ({ length }) => length || (isEditing.value = false))

  function toggleEdit() {
    // The flag still has its old value here, so the total is computed again on leaving the edit
    // mode, not on entering it.
    if (isEditing.value) void recomputeTotal()
    isEditing.value = !isEditing.value
  }

  /** This is intended: the user can also select a line that is sold out, and go on to the order page with it. */
  function toggleLine(line: Line) {
    line.isSelected = !line.isSelected
  }

  function toggleAll() {
    const isSelected = !isAllSelected.value
    for (const line of lines.value) line.isSelected = isSelected
  }

  async function stepQuantity(line: Line, by: Step) {
    // Count from the quantity on the screen, so that quick taps add up: from 1, a second tap asks
    // for 3 even while 2 is being sent.
    const next = stepLine(shownQuantity(line), by, limitsOf(line).stock)
    await ('refusal' in next ? showModal({ content: next.refusal }) : setQuantity(line, next.number))
  }

  const removeLines = oneAtATime(async (gone: Line[], question: string) => {
    if (gone.length && (await showModal({ content: question, cancel: true }))) await remove(gone)
  })

  const settle = oneAtATime(async () => {
    // Get the page before the wait. Afterwards the user may be on another one, and the order page
    // must not open there.
    const page = currentPage()
    // The order page loads the quantities from the server. Wait until the server has accepted those that the user sees here.
    const seen = selected.value.map((line) => ({ line, number: shownQuantity(line) }))
    await answered()
    // After a refusal, `line.number` is still the old value, such as 1 where the user saw 2. Stop
    // then, or the order would have a quantity that the user didn't expect.
    if (seen.some(({ line, number }) => line.number !== number)) return

    await page.ifOnTop(() => {
      if (!selected.value.length) return showModal({ content: '请选择想要下单的商品' })
      userStore().setAddress()
      return goPageWithLogin({
        url: '/pages/shopPackage/CreateOrderPage/CreateOrderPage',
        params: { cartIds: idsOf(selected.value), type: 'cart', product_type: ProductType.cartGoods },
      })
    })
  })

  return {
    request,
    load: () => request.run(),
    lines,
    selected,
    isAllSelected,
    cartCount,
    settleCount,
    total,
    isPricing,
    isEditing,
    toggleEdit,
    toggleLine,
    toggleAll,
    stepQuantity,
    setQuantity,
    removeLine: (line: Line) => removeLines([line], '确定要删除这个商品吗？'),
    // The array is fixed at the tap, so lines selected while the question is open aren't removed.
    removeSelected: () => removeLines(selected.value, '确定要删除选中的商品吗？'),
    settle,
  }
}
