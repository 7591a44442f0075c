import { watch } from 'vue'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

interface Options<Answer, Sent> {
  /** What is asked for at first. */
  defaultParam?: Partial<Sent>
  loaded?: (lesson: NonNullable<Answer>) => unknown
}

/**
 * What a study page plays. The one before it stays until the next is there, and of several choices the last holds. A
 * study page is nothing without it, so a failure is told and closes the page.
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
    errorCallBack: giveUp,
  })

  async function giveUp(failure: unknown) {
    // who is signed out is asked to sign in, and reads nothing else
    if (!(failure instanceof ShownError) || !user.isLogin) return
    await page.ifOnTop(() => showModal({ content: failure.message }))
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
