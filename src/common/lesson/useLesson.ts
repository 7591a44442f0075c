import { watch } from 'vue'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { reportError, ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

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
  const page = usePage()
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
    errorCallBack,
  })

  function errorCallBack(failure: unknown): void {
    if (lesson.value) reportError(failure)
    else void giveUp(failure)
  }

  async function giveUp(failure: unknown) {
    // who is signed out is asked to sign in, and reads nothing else
    if (!(failure instanceof ShownError) || !user.isLogin) return
    await showModal({ content: failure.message })
    page.leave()
  }

  // a lesson that was loaded for nobody starts at 0, and its player would report that as the place of who signs in
  watch(
    () => user.isLogin,
    (isLogin) => {
      clear()
      if (isLogin) void refresh()
    },
    { flush: 'sync' },
  )

  return { lesson, state, run, giveUp }
}
