import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { isVisitorsLoad } from '@/common/store/lapses'
import { userStore } from '@/common/store/user_store'
import { unlessEmpty } from '@/common/utils/loose'
import { reportError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

interface Options<Answer, Sent> {
  /** The fields of the first request. */
  defaultParam?: Partial<Sent>
  loaded?: (lesson: NonNullable<Answer>) => unknown
}

/**
 * The lesson that a study page plays. When the user chooses another lesson, the current one stays until the other has loaded, and
 * also if that fails. If the first lesson can't be loaded, the page closes, because it can't be used without one.
 */
export function useLesson<Answer, Sent>(
  load: (sent: Sent) => Promise<Answer>,
  { defaultParam, loaded }: Options<Answer, Sent> = {},
) {
  const user = userStore()

  async function loadLesson(sent: Sent) {
    const askedAt = performance.now()
    const answer = unlessEmpty(await load(sent))
    return answer && { ...answer, askedAt }
  }

  const {
    data: lesson,
    state,
    run,
    restart,
    clear,
  } = useRequest(loadLesson, {
    defaultParam,
    successCallBack: (answer) => answer && loaded?.(answer),
    errorCallBack(failure): void {
      if (lesson.value) reportError(failure)
      else void closeOnFailure(failure)
    },
  })

  // If the user is signed out, the page stays and asks them to sign in.
  const closeOnFailure = useCloseOnFailure((): boolean => !!lesson.value || !user.isLogin)

  // For a signed-out user, the lesson starts at 0. If it stayed after the sign-in, the player would report 0 and overwrite the
  // user's saved position.
  onUserChange(clear)
  // When another user signs in, this page closes. Don't load the lesson for them before that: the app reports a text as studied when
  // it has loaded, and their course would then continue here. So load it only when the user comes back to this page. This also
  // loads a lesson that the server has refused because the sign-in had ended, or that it has sent as to a visitor.
  onPageShow((reason) => {
    if (reason !== 'return' || !user.isLogin) return
    if (!lesson.value || isVisitorsLoad(lesson.value.askedAt)) return restart()
  })

  return { lesson, state, run }
}
