import { showModal } from '@/platform/dialogs'
import { sendKeptAnswers } from './outboxes'

/**
 * Returns a function that tells the user that the time is up, and then hands in their answers. If that fails, `sendKeptAnswers` does it
 * as soon as the server can be reached, even if the page has closed.
 */
export function useTimeUp(
  practice: { owesHandIn?: boolean },
  title: string,
  content: string,
  handIn: () => Promise<void>,
) {
  return async () => {
    // The app has loaded again since. The user has read it already.
    if (practice.owesHandIn) return sendKeptAnswers()
    practice.owesHandIn = true
    await showModal({ title, content })
    await handIn()
  }
}
