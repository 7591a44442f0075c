import { watch, type WatchSource } from 'vue'
import { SignInNeeded } from '@/common/api/request'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { unlessEmpty } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

interface Options {
  /** The rows load again when this changes. */
  restartOn?: WatchSource
  errorCallBack?: (error: unknown) => void
}

export type Rows<Row> = ReturnType<typeof useRows<Row>>

/**
 * A list of the signed-in user that a training needs before it can start. It loads again when they return to the page, because
 * they may have bought a bank or practised.
 */
export function useRows<Row>(load: () => Promise<Row[]>, { restartOn = () => 0, errorCallBack }: Options = {}) {
  const user = userStore()
  let latest: Promise<Row[]>

  async function ask() {
    latest = user.isLogin ? load() : Promise.resolve([])
    if (!user.isLogin) throw new SignInNeeded()
    return latest
  }
  const list = useRequest(ask, { errorCallBack })
  onUserChange(list.restart)
  watch(restartOn, list.restart)

  onPageShow((reason) => reason !== 'open' && list.refresh())

  /** Waits for the rows, and loads them again if they failed. Use this to find out whether there are none. */
  async function whenLoaded() {
    // The user has gone back from the sign-in page. Requests without a mask don't open it again, so the start button would do nothing.
    if (user.isExpired) {
      await goLogin()
      throw new SignInNeeded()
    }
    if (list.error.value) void list.retry()
    return unlessEmpty(await latest) ?? []
  }

  return { ...list, whenLoaded }
}
