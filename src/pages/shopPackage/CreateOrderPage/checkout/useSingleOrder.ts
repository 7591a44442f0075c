import { useSending } from '@/common/hooks/useSending'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { usePage } from '@/platform/pages'

/**
 * An order that needs no payment, and the way on from it. It goes out once: after that a tap only leads on, as where the
 * next page couldn't be opened.
 */
export function useSingleOrder(order: () => Promise<unknown>, leadOn: () => unknown) {
  const page = usePage()
  const send = useSending(order)
  let isOrdered = false

  return oneAtATime(async () => {
    if (!isOrdered) await send()
    isOrdered = true
    await page.ifOnTop(leadOn)
  })
}
