import { watch } from 'vue'
import { useExamClock } from '@/common/practice/useExamClock'
import { useTimeUp } from '@/common/practice/useTimeUp'
import { goBackOrHome } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import type { Session } from '../session/useSession'

/** Runs the clock of a paper. Hands the paper in when the time is up, and asks the user before they leave early. */
export function useTimedPaper({ store, sheet, opening }: Session) {
  const page = usePage()
  const { secondsLeft, startClock } = useExamClock(store, endTime)

  // Start the clock only when the first question has loaded, so that the user loses no time.
  const stop = watch(opening.state, (state) => {
    if (state !== 'ready') return
    stop()
    if (store.isExam) startClock()
  })

  let isTimeUp = false
  let isAskingToLeave = false

  // This is intended: the dialog says that the answers were handed in, but that only happens after the user has closed it.
  const handInLate = useTimeUp(store, '答题时间到', '本次考试答题时间已到，不可继续作答 已为您提交答案', () =>
    store.handIn(),
  )

  async function endTime() {
    isTimeUp = true
    // The dialog of `leave` is open. When the user has answered it, `leave` calls `endTime` again.
    if (isAskingToLeave) return
    sheet.isOpen = false
    await handInLate()
  }

  /** For the arrow in the title bar. This is intended: the phone's back key leaves the paper without asking. */
  async function leave() {
    if (isAskingToLeave) return
    if (!secondsLeft.value || store.handInState !== 'open') return goBackOrHome()
    isAskingToLeave = true
    const keepsOpen = await showModal({
      title: '温馨提示',
      content: '当前考试还未结束，确认离开？',
      cancel: true,
      cancelText: '我要交卷',
      confirmText: '暂不交卷',
    })
    isAskingToLeave = false
    // Don't wait for the hand-in: `endTime` does, and makes up for it if it fails.
    if (!keepsOpen) store.handIn().catch(reportError)
    if (isTimeUp) await endTime()
    else if (keepsOpen) await page.ifOnTop(goBackOrHome)
  }

  return { secondsLeft, leave }
}
