import { hasAnswer } from '@/common/practice/entry'
import type { createOutbox } from '@/common/practice/outbox'
import { showModal } from '@/platform/dialogs'
import { reportError, unseen } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import type { AssessState } from './assessState'
import type { assessLoading } from './assessLoading'

/** The user's ways from question to question. */
export function movingOf(
  test: AssessState,
  { getTestPaperData }: ReturnType<typeof assessLoading>,
  outbox: ReturnType<typeof createOutbox>,
) {
  const page = usePage()

  /** Has the current question there, then its neighbours, so that nobody waits for the next one. */
  async function loadCurrent() {
    const entry = test.currentData!
    const isStill = () => entry === test.currentData
    try {
      await getTestPaperData(entry)
    } catch (error) {
      // who has moved on meets the question again when he comes back to it
      return page.ifOnTop(() => isStill() && reportError(error))
    }
    if (!isStill()) return
    for (const way of [1, -1]) {
      const neighbour = test.list[test.current + way]
      if (neighbour) unseen(getTestPaperData(neighbour))
    }
  }

  /** Shows the question at a position. Whatever the way, the answer left behind goes to the server. */
  function jumpTo(position: number) {
    const left = test.currentData!
    if (outbox.isWaiting(left)) outbox.send(left).catch(reportError)
    test.current = position
    return loadCurrent()
  }

  /** Whether the question is answered, or needn't be. If not, the user is told. */
  function isChosen() {
    const { state, input } = test.currentData!
    // a question that hasn't arrived keeps nobody
    const isOpen = !!state && test.mode === 'LIANTIM_MODE' && !hasAnswer(input)
    if (isOpen) void showModal({ content: '请选择答题选项' })
    return !isOpen
  }

  const next = async () => void (isChosen() && (await jumpTo(test.current + 1)))

  return { loadCurrent, jumpTo, isChosen, next }
}
