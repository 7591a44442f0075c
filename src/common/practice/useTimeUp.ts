import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pages'

/**
 * Returns a function that tells the user that the time is up, and then hands in their answers. If that fails, it happens when the
 * user comes back to the page, or as soon as `sendKeptAnswers` reaches the server. If the sign-in has ended, both wait for a new one.
 */
export function useTimeUp(
  practice: { owesHandIn?: boolean },
  title: string,
  content: string,
  handIn: () => Promise<void>,
) {
  onPageShow((reason) => {
    if (reason !== 'open' && practice.owesHandIn && !userStore().isExpired) return handIn()
  })

  return async () => {
    // After a reload, the user has read it already.
    if (!practice.owesHandIn) {
      practice.owesHandIn = true
      await showModal({ title, content })
    }
    await handIn()
  }
}
