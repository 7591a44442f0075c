import { hasAnswer, isUnanswerable } from '@/common/practice/entry'
import { outboxOf } from '@/common/practice/outboxes'
import { showModal } from '@/platform/dialogs'
import { reportError, unseen } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import type { AssessState } from './assessState'
import type { assessLoading } from './assessLoading'

/** The functions that take the user from question to question. */
export function navigationOf(test: AssessState, { getTestPaperData }: ReturnType<typeof assessLoading>) {
  const page = usePage()

  /** Loads the current question, then its neighbours, so that the user doesn't have to wait for the next question. */
  async function loadCurrent() {
    const entry = test.currentData!
    const isStill = () => entry === test.currentData
    try {
      await getTestPaperData(entry)
    } catch (error) {
      // If the user has gone to another question, show no error. This one loads again when they come back to it.
      return page.ifOnTop(() => isStill() && reportError(error))
    }
    if (!isStill()) return
    for (const offset of [1, -1]) {
      const neighbour = test.list[test.current + offset]
      if (neighbour) unseen(getTestPaperData(neighbour))
    }
  }

  /** Opens the question at a position. If the server doesn't have the answer to the current question yet, this sends it. */
  function jumpTo(position: number) {
    const left = test.currentData!
    const outbox = outboxOf(test.testResId)
    if (outbox.isWaiting(left)) outbox.send(left).catch(reportError)
    test.current = position
    return loadCurrent()
  }

  /** Whether the user can go on from the current question. If it needs an answer first, a dialog says so. */
  function isChosen() {
    const question = test.currentData!
    // The user can skip a question that hasn't loaded.
    const isAnswerable = !!question.state && !isUnanswerable(question)
    const isOpen = isAnswerable && test.mode === 'LIANTIM_MODE' && !hasAnswer(question.input)
    if (isOpen) void showModal({ content: '请选择答题选项' })
    return !isOpen
  }

  const next = async () => void (isChosen() && (await jumpTo(test.current + 1)))

  return { loadCurrent, jumpTo, isChosen, next }
}
