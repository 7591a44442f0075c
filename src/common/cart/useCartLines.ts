import { computed, shallowRef, watch } from 'vue'
import { apiCartAddcart, apiCartList, apiCartRemoveCart, type CartLine } from '@/common/api/cart'
import { useRequest } from '@/common/hooks/useRequest'
import { asNumber, listOf } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'

/** A line as the page holds it. */
export interface Line extends CartLine {
  /** What the server has agreed to. */
  number: number
  /** What the user has asked for, until the server answers. */
  wanted?: number
  isSelected: boolean
}

export const shownQuantity = (line: Line) => line.wanted ?? line.number
export const piecesOf = (lines: Line[]) => lines.reduce((sum, { number }) => sum + number, 0)
export const idsOf = (lines: Line[]) => lines.map(({ id }) => id).join(',')

/** The lines that were ordered last, by their ids. The order has taken them out of the cart. */
export const orderedLines = shallowRef('')

/** The cart's lines, kept in step with the server's. They arrive unselected. */
export function useCartLines() {
  // a quantity is sent as it is to be, so a call that overtook another would leave the older one standing
  const inTurn = createQueue()

  const request = useRequest(() => inTurn(() => apiCartList()), {
    auto: false,
    transform: (found) =>
      listOf(found).map((line): Line => ({ ...line, number: asNumber(line.number), isSelected: false })),
  })
  const lines = computed(() => request.data.value ?? [])

  function drop(ids: string) {
    const gone = ids.split(',')
    request.data.value = lines.value.filter(({ id }) => !gone.includes(String(id)))
  }
  // a cart that lies below the order's pages would offer them again
  watch(orderedLines, drop)

  /** Of the quantities that are asked for while a call is out, the last is sent. A failure takes them all back. */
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

  /** Ends when the server has answered every change so far. */
  const answered = () => inTurn(async () => {})

  return { request, lines, setQuantity, remove, answered }
}
