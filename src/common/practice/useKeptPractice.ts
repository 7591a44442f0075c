import { watch } from 'vue'
import { userStore } from '@/common/store/user_store'
import { buildQuery } from '@/common/utils/goPage'
import { aboveZero, sameId } from '@/common/utils/loose'
import { usePage } from '@/platform/pages'
import { findPractice, keepPractice } from './keptPractices'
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
  let opened: Opened
  /** The user who practises. Somebody else may sign in above this page, and must not get the answers. */
  let owner: number | undefined

  /** Returns what the page had opened before a reload. If there was none, calls `open`. */
  async function reopenOr(open: () => Promise<Opened>) {
    const kept = await findPractice(page.query.running)
    opened = (kept?.opened as Opened | undefined) ?? (await open())
    return opened
  }

  function snapshot() {
    const now = progress()
    const { testResId: id, list } = practice
    const user_id = user.userInfo?.id
    if (!now || !list.length || !aboveZero(id) || !user_id) return undefined
    owner ??= user_id
    if (owner !== user_id) return undefined
    return { id, user_id, opened: { ...opened, ...now }, answers: practice.answersToKeep() }
  }

  watch(snapshot, (kept) => {
    if (!kept) return
    keepPractice(kept)
    if (!sameId(page.query.running, kept.id)) {
      page.setAddress(page.path + buildQuery({ ...page.query, running: kept.id }))
    }
  })

  return { reopenOr }
}
