import type { Loose } from '@/common/api/records'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { leftToTheirPages, sendKeptAnswers } from './outboxes'

/**
 * Returns a function that tells the user that the time is up, and then hands in their answers. If that fails, `sendKeptAnswers` does it
 * as soon as the server can be reached, even if the page has closed.
 */
export function useTimeUp(
  practice: { testResId: Loose; owesHandIn?: boolean },
  title: string,
  content: string,
  handIn: () => Promise<void>,
) {
  return async () => {
    // The app has loaded again since. The user has read it already.
    if (practice.owesHandIn) return sendKeptAnswers()
    // Note this before the message: the phone may end the app while it is open.
    practice.owesHandIn = true
    const id = String(practice.testResId)
    leftToTheirPages.add(id)
    // `showModal` fails if another practice already shows the same message. This one must be handed in, too.
    await unseen(showModal({ title, content }))
    leftToTheirPages.delete(id)
    await handIn()
  }
}
