import { onBackKey } from '@/platform/pages'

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
