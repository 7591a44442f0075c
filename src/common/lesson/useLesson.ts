import { useGiveUp } from '@/common/hooks/useGiveUp'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { reportError } from '@/platform/errors'

interface Options<Answer, Sent> {
  /** What is asked for at first. */
  defaultParam?: Partial<Sent>
  loaded?: (lesson: NonNullable<Answer>) => unknown
}

/**
 * What a study page plays. When the user chooses another lesson, the present one stays until the other is there, and also
 * when the other can't be loaded. A study page is nothing without a lesson, so it closes when the first can't be loaded.
 */
export function useLesson<Answer, Sent>(
  load: (sent: Sent) => Promise<Answer>,
  { defaultParam, loaded }: Options<Answer, Sent> = {},
) {
  const user = userStore()

  const {
    data: lesson,
    state,
    run,
    refresh,
    clear,
  } = useRequest(load, {
    defaultParam,
    successCallBack: (answer) => answer && loaded?.(answer),
    errorCallBack(failure): void {
      if (lesson.value) reportError(failure)
      else void giveUp(failure)
    },
  })

  // For a visitor the page stays and asks him to sign in.
  const giveUp = useGiveUp((): boolean => !!lesson.value || !user.isLogin)

  // A visitor's lesson starts at 0. When he signs in, its player would report that as his place.
  onUserChange(() => {
    clear()
    if (user.isLogin) return refresh()
  })

  return { lesson, state, run }
}
