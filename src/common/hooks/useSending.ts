import { oneAtATime } from '@/common/utils/oneAtATime'
import { onBackKey, usePage } from '@/platform/pages'

/**
 * Sends what must go out once. Until the answer is there the back key keeps the page: who left earlier would find the
 * page below as it was, and send the same again from there.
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
 * The same where the page's work is done with it, and the way on from there. What has gone out never goes out again: after
 * that a tap only leads on, as where the next page couldn't be opened.
 */
export function useSingleSending(send: () => Promise<unknown>, leadOn: () => unknown) {
  const page = usePage()
  const sendIt = useSending(send)
  let isSent = false

  return oneAtATime(async () => {
    if (!isSent) await sendIt()
    isSent = true
    await page.ifOnTop(leadOn)
  })
}
