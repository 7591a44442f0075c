import { ifUnanswered } from '@/common/api/request'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { onBackKey, usePage } from '@/platform/pages'

/**
 * Sends what must go out once. Until the answer is there the back key keeps the page: a user who left earlier would find
 * the page below as it was, and send the same again from there. `reload` runs when no answer came: the server may have done
 * what it was asked, and the page has to show it.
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
 * The same where the page's work is done with it, and the way on from there. What has gone out never goes out again: after
 * that a tap only leads on, as where the next page couldn't be opened. With `leadsToRecord`, where `leadOn` opens the list
 * that would have it, a tap leads there after a lost answer too.
 */
export function useSingleSending(
  send: () => Promise<unknown>,
  leadOn: () => unknown,
  { reload, leadsToRecord }: { reload?: () => unknown; leadsToRecord?: boolean } = {},
) {
  const page = usePage()
  let isSent = false
  const sendIt = useSending(send, () => {
    isSent = !!leadsToRecord
    return reload?.()
  })

  return oneAtATime(async () => {
    if (!isSent) await sendIt()
    isSent = true
    await page.ifOnTop(leadOn)
  })
}
