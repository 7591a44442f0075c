import { computed, shallowRef, watch } from 'vue'
import { apiCartAddcart, apiCartList, apiCartRemoveCart, type CartLine } from '@/common/api/cart'
import { useRequest } from '@/common/hooks/useRequest'
import { asNumber, listOf, sameId } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'

/** A line of the cart, as the page uses it. */
export interface Line extends CartLine {
  /** The quantity that the server has accepted. */
  number: number
  /** The quantity that the user wants, until the server has answered. */
  wanted?: number
  isSelected: boolean
}

export const shownQuantity = (line: Line) => line.wanted ?? line.number
export const piecesOf = (lines: Line[]) => lines.reduce((sum, { number }) => sum + number, 0)
export const idsOf = (lines: Line[]) => lines.map(({ id }) => id).join(',')

/** The ids of the lines in the last order. The order has removed them from the cart. */
export const orderedLines = shallowRef('')

/** The lines of the cart. Every change is also sent to the server. */
export function useCartLines() {
  // The calls must arrive in order. Otherwise an older quantity could replace a newer one.
  const inTurn = createQueue()

  const request = useRequest(() => inTurn(() => apiCartList()), {
    auto: false,
    showsChanges: true,
    // Keep the objects of known lines. They know whether the user has selected them, and the quantity dialog may be open for one.
    transform: (found) =>
      listOf(found).map((line): Line => {
        const known = lines.value.find(({ id }) => sameId(id, line.id)) ?? { isSelected: false }
        return Object.assign(known, line, { number: asNumber(line.number) })
      }),
  })
  const lines = computed(() => request.data.value ?? [])

  function drop(ids: string) {
    const gone = ids.split(',')
    request.data.value = lines.value.filter(({ id }) => !gone.includes(String(id)))
  }
  // The cart may be open below the order page, and would offer these lines again.
  watch(orderedLines, drop)

  /**
   * If the user changes the quantity several times while a call is running, only the last one is sent. If a call fails, the line
   * goes back to the quantity that the server has accepted.
   */
  function setQuantity(line: Line, wanted: number) {
    line.wanted = wanted
    return inTurn(async () => {
      const number = line.wanted
      if (number === undefined || !lines.value.includes(line)) return
      try {
        await apiCartAddcart({ cart_id: line.id, number })
      } catch (failure) {
        line.wanted = undefined
        throw failure
      }
      line.number = number
      if (line.wanted === number) line.wanted = undefined
    })
  }

  const remove = (gone: Line[]) =>
    inTurn(async () => {
      await apiCartRemoveCart({ cart_ids: idsOf(gone) })
      drop(idsOf(gone))
    })

  /** Resolves when the server has answered all changes so far. */
  const answered = () => inTurn(async () => {})

  return { request, lines, setQuantity, remove, answered }
}
