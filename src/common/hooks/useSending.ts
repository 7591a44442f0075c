import { ifUnanswered } from '@/common/api/request'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { onBackKey, usePage } from '@/platform/pages'

/**
 * Sends a request that must not be sent twice. The back key does nothing until the answer arrives: otherwise the user could go
 * back to a page that doesn't show the change yet, and send the same again from there. `reload` runs if no answer arrives,
 * because the server may have done the work, and the page must show that.
 */
export function useSending<Args extends unknown[], Answer>(
  send: (...args: Args) => Promise<Answer>,
  reload?: () => unknown,
) {
  let isSending = false
  onBackKey(() => isSending)

  return async (...args: Args) => {
    isSending = true
    try {
      return await send(...args).catch(ifUnanswered(reload))
    } finally {
      isSending = false
    }
  }
}

/**
 * Like `useSending`, for a page that the user leaves after sending: `openNext` opens the next page. Once the request has
 * succeeded, another tap only calls `openNext` again, for example if the next page couldn't be opened. Set `opensRecord` if
 * `openNext` opens the list that would contain the new record. Then a tap after a lost answer also only calls `openNext`.
 */
export function useSingleSending(
  send: () => Promise<unknown>,
  openNext: () => unknown,
  { reload, opensRecord }: { reload?: () => unknown; opensRecord?: boolean } = {},
) {
  const page = usePage()
  let isSent = false
  const sendIt = useSending(send, () => {
    isSent = !!opensRecord
    return reload?.()
  })

  return oneAtATime(async () => {
    if (!isSent) await sendIt()
    isSent = true
    await page.ifOnTop(openNext)
  })
}
