import { Unanswered } from '@/common/api/request'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { onBackKey, usePage } from '@/platform/pages'

/**
 * For a chain of requests that must not be sent twice. Until the last answer arrives, the user can't leave the page: the page below
 * doesn't show the change yet, so they could send it again from there. A single call that says `changes` needs no `useSending`. This
 * doesn't stop a double tap: wrap the button's work in `oneAtATime`.
 */
export function useSending<Args extends unknown[], Answer>(send: (...args: Args) => Promise<Answer>) {
  let isSending = false
  onBackKey(() => isSending)

  return async (...args: Args) => {
    isSending = true
    try {
      return await send(...args)
    } finally {
      isSending = false
    }
  }
}

/**
 * For a button that sends a request once and then opens the next page with `openNext`. If the next page fails to open, another
 * tap only calls `openNext` again. With `openRecord`, a tap after a lost answer doesn't send the request again either, but opens the
 * page that shows whether it has succeeded. A double tap counts once.
 */
export function useSingleSending(send: () => Promise<unknown>, openNext: () => unknown, openRecord?: () => unknown) {
  const page = usePage()
  const sendIt = useSending(send)
  /** What a tap opens, once the request has been sent. */
  let next: (() => unknown) | undefined

  return oneAtATime(async () => {
    try {
      if (!next) await sendIt()
      next ??= openNext
    } catch (failure) {
      if (failure instanceof Unanswered) next = openRecord
      throw failure
    }
    await page.ifOnTop(next)
  })
}
