import { shallowReactive } from 'vue'
import { apiQuestionGetAnswerResult, type PracticeResult } from '@/common/api/question'
import { useNewest } from '@/common/hooks/useNewest'
import { isTouched } from '@/common/practice/entry'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { unseen } from '@/platform/errors'
import { isAnswering } from '../../../store/rules'
import type { TestPaperStore } from '../../../store/testPaperStore'
import type { SessionRules } from './plan'

/** Moves the user through a practice: to another question, within a material group, and to the answer sheet. */
export function useMoves(store: TestPaperStore, rules: SessionRules, onQuestionFailed: (error: unknown) => void) {
  const sheet = shallowReactive({ isOpen: false, card: undefined as PracticeResult | undefined })

  const fetchAndOpenSheet = oneAtATime(async () => {
    if (store.isReview) sheet.card = await apiQuestionGetAnswerResult({ practice_id: store.testResId })
    else unseen(store.catchUp())
    sheet.isOpen = true
  })
  const openSheet = () => unseen(fetchAndOpenSheet())

  const newest = useNewest()

  async function loadCurrent() {
    const entry = store.currentData!
    const isNewest = newest()
    await store.getTestPaperData(entry).catch((error: unknown) => {
      // Report the error only if the user sees no question. A question that they have left loads when they come back.
      if (isNewest() && entry === store.currentData && !entry.state) onQuestionFailed(error)
    })
  }

  /** Shows the question at a position. Every move calls this, so the answer to the previous question is always sent. */
  async function jumpTo(position: number) {
    const isForward = position > store.current
    store.sendUnsent(store.shownQuestion!)
    store.current = position
    store.clcurrent = isForward ? 0 : Math.max(0, Math.min(store.clcurrent, store.currentMaterials.length - 1))
    // A question that has loaded before is shown at once. It loads again, because the user may have answered it elsewhere.
    const loading = loadCurrent()
    if (!store.currentData!.state) await loading
  }

  async function arriveAt(position: number) {
    await jumpTo(position)
    if (position === store.current && position === store.count - 1) reachEnd('arrival')
  }

  function swipeTo(position: number) {
    const left = store.currentData!
    if (position > store.current && rules.recordsOnSwipe(store, left, store.list[position]!)) store.submit(left)
    return arriveAt(position)
  }

  function reachEnd(by: 'arrival' | 'pull') {
    if (store.handInState === 'open' && rules.opensSheet(store, store.currentData!, by)) void openSheet()
  }

  /** Shows a question of the current material group. */
  function showPart(position: number) {
    store.sendUnsent(store.shownQuestion!)
    store.clcurrent = position
    if (position === store.currentMaterials.length - 1) recordLastPart()
  }

  // A swipe sends the answer to the question that it leaves. No swipe leaves a group's last question, so send it here.
  function recordLastPart() {
    if (isAnswering(store) && isTouched(store.shownQuestion!)) store.submit(store.shownQuestion!)
  }

  function swipeToPart(position: number) {
    const left = store.shownQuestion!
    if (position > store.clcurrent) {
      if (rules.completesOnSwipe) store.complete(left)
      store.submit(left)
    }
    showPart(position)
  }

  /**
   * Called when the user swipes beyond the first or last question of a group. They can always go back, but go on only when all
   * its questions are answered.
   */
  async function leaveGroup(direction: 1 | -1) {
    if (direction < 0) return store.current > 0 ? swipeTo(store.current - 1) : undefined
    recordLastPart()
    if (isAnswering(store) && !store.currentMaterials.every(isTouched)) return
    if (store.current < store.count - 1) await arriveAt(store.current + 1)
    else reachEnd('pull')
  }

  return { sheet, openSheet, loadCurrent, jumpTo, swipeTo, reachEnd, showPart, swipeToPart, leaveGroup }
}
