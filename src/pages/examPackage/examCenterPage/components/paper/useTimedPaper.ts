import { watch } from 'vue'
import { useExamClock } from '@/common/practice/useExamClock'
import { userStore } from '@/common/store/user_store'
import { goBackOrHome } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { onPageShow, usePage } from '@/platform/pages'
import { isAnswering } from '../../../store/rules'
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
  /** The user has read that their answers were handed in. */
  let isPromised = false

  async function endTime() {
    isTimeUp = true
    // The dialog of `leave` is open. If the user doesn't hand in there, `leave` calls `endTime` again.
    if (isAskingToLeave || !isAnswering(store)) return
    sheet.isOpen = false
    // This is intended: the dialog says that the answers were handed in, but that only happens after the user has closed it.
    await showModal({ title: '答题时间到', content: '本次考试答题时间已到，不可继续作答 已为您提交答案' })
    isPromised = true
    await store.handIn()
  }

  // The server refuses the hand-in if the sign-in has ended. The user comes back from the sign-in page with a new one.
  onPageShow((reason) => {
    if (reason === 'return' && isPromised && !userStore().isExpired) return store.handIn()
  })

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
    if (!keepsOpen) await store.handIn()
    else if (isTimeUp && isAnswering(store)) await endTime()
    else await page.ifOnTop(goBackOrHome)
  }

  return { secondsLeft, leave }
}
