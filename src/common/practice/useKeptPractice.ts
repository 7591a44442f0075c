import { watch } from 'vue'
import { userStore } from '@/common/store/user_store'
import { buildQuery } from '@/common/utils/goPage'
import { aboveZero, sameId } from '@/common/utils/loose'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { TransportError } from '@/platform/http'
import { onPageUnload, usePage } from '@/platform/pages'
import { findPractice, keepPractice } from './keptPractices'
import { leftToTheirPages, sendKeptAnswers } from './outboxes'
import type { PracticeQuestions } from './practiceQuestions'

/**
 * Keeps the practice of a page on the phone, and its id in the page's address. Phones drop a page in the background and load it
 * again. The page then continues the practice, instead of beginning a new one. `progress` says how far the user has come, or
 * returns undefined if there is nothing to continue.
 */
export function useKeptPractice<Opened extends object>(
  practice: PracticeQuestions,
  progress: () => Partial<Opened> | undefined,
) {
  const page = usePage()
  const user = userStore()
  // Somebody else may sign in above this page, and must not get the answers.
  const { visit } = user
  let opened: Opened

  /** Returns what the page had opened before a reload. If there was none, calls `open`. */
  async function reopenOr(open: () => Promise<Opened>) {
    const kept = await findPractice(page.query.running)
    // The server says where a practice goes on. For this, it needs the answers that were given without a network. If the network
    // is still bad, don't wait for them.
    if (!kept) await waitBriefly(sendKeptAnswers())
    opened = (kept?.opened as Opened | undefined) ?? (await open())
    return opened
  }

  function snapshot() {
    const now = progress()
    const { testResId: id, list } = practice
    const owesHandIn = practice.owesHandIn || practice.hasFailedToHandIn
    const { userId: user_id } = user
    if (!now || !list.length || !aboveZero(id) || user_id === undefined || user.visit !== visit) return undefined
    return { id, user_id, opened: { ...opened, ...now, owesHandIn }, answers: practice.answersToKeep() }
  }

  watch(snapshot, (kept) => {
    if (!kept) return
    keepPractice(kept)
    if (!sameId(page.query.running, kept.id)) {
      page.setAddress(page.path + buildQuery({ ...page.query, running: kept.id }))
    }
  })

  // After a failed hand-in, the user can try again until the time is up. If they leave this page before, or the app ends,
  // `sendKeptAnswers` hands the practice in.
  const canTryAgain = () => practice.hasFailedToHandIn && practice.handInState === 'open' && !practice.owesHandIn
  watch(canTryAgain, (can) => can && leftToTheirPages.add(String(practice.testResId)), { flush: 'sync' })
  onPageUnload(() => {
    if (canTryAgain() && leftToTheirPages.delete(String(practice.testResId))) void sendKeptAnswers()
  })

  const isReopened = () => !!page.query.running

  return {
    reopenOr,
    isReopened,
    /** Whether the page needs only the network to go on after a reload. Then don't close it. */
    canRetry: (failure: unknown) => isReopened() && failure instanceof TransportError,
  }
}
