import { watch } from 'vue'
import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { leftToTheirPages, sendKeptAnswers } from './outboxes'

interface Practice {
  testResId: Loose
  handInState: 'open' | 'underWay' | 'done'
  owesHandIn?: boolean
}

/**
 * Returns a function that tells the user that the time is up, and then hands in their answers. If that fails, `sendKeptAnswers` does it
 * as soon as the server can be reached, even if the page has closed.
 */
export function useTimeUp(practice: Practice, title: string, content: string, handIn: () => Promise<void>) {
  const user = userStore()
  const { visit } = user
  // Somebody else may sign in while the user's own hand-in hangs.
  const isDue = () => practice.handInState === 'open' && user.visit === visit

  return async () => {
    // The app has loaded again since. The user has read it already.
    if (practice.owesHandIn) return sendKeptAnswers()
    // Note this before the message: the phone may end the app while it is open.
    practice.owesHandIn = true
    const id = String(practice.testResId)
    leftToTheirPages.add(id)
    // The user has just handed it in themselves. If that succeeds, they needn't read that the time is up.
    if (practice.handInState === 'underWay') {
      await new Promise((ended) => watch(() => practice.handInState, ended, { once: true }))
    }
    // `showModal` fails if another practice already shows the same message. This one must be handed in, too.
    if (isDue()) await unseen(showModal({ title, content }))
    leftToTheirPages.delete(id)
    if (isDue()) await handIn()
  }
}
