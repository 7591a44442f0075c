import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pages'

/**
 * Returns a function that tells the user that the time is up, and then hands in their answers. If the sign-in has ended, the server
 * refuses that, and the answers are handed in when the user comes back with a new one.
 */
export function useTimeUp(title: string, content: string, handIn: () => Promise<void>) {
  /** The user has read that their answers were handed in. */
  let isPromised = false

  onPageShow((reason) => {
    if (reason === 'return' && isPromised && !userStore().isExpired) return handIn()
  })

  return async () => {
    await showModal({ title, content })
    isPromised = true
    await handIn()
  }
}
