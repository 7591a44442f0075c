import { Unanswered } from '@/common/api/request'
import { buildQuery, goPageWithLogin, type PageLink } from '@/common/utils/goPage'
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
 * For a request that creates something. From the moment when it is sent, a reload opens `record`, which shows whether it has
 * succeeded. The page itself would offer the same thing again. If the server refuses, a reload opens the page as before.
 */
export function useRecordedSending() {
  const page = usePage()

  return async <Answer>(record: PageLink, send: () => Promise<Answer>) => {
    const ownAddress = page.path + buildQuery(page.query)
    // Not after the answer: the phone may drop the app before it arrives.
    page.setAddress(record.url + buildQuery(record.params))
    try {
      return await send()
    } catch (failure) {
      // Without an answer, the server may have done the work.
      if (!(failure instanceof Unanswered)) page.setAddress(ownAddress)
      throw failure
    }
  }
}

/**
 * For a button that sends a request once and then opens the next page with `openNext`. If the next page fails to open, another
 * tap only calls `openNext` again. `record` is the page that shows whether the request has succeeded. With it, neither a reload
 * nor a tap after a lost answer sends the request again: both open `record`. A double tap counts once.
 */
export function useSingleSending(send: () => Promise<unknown>, openNext: () => unknown, record?: PageLink) {
  const page = usePage()
  const sendRecorded = useRecordedSending()
  const sendIt = useSending(() => (record ? sendRecorded(record, send) : send()))
  /** What a tap opens, once the request has been sent. */
  let next: (() => unknown) | undefined

  return oneAtATime(async () => {
    try {
      if (!next) await sendIt()
      next ??= openNext
    } catch (failure) {
      if (record && failure instanceof Unanswered) next = () => goPageWithLogin({ ...record, type: 'redirectTo' })
      throw failure
    }
    await page.ifOnTop(next)
  })
}
