import { watch, type WatchSource } from 'vue'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { unlessEmpty } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

interface Options {
  /** What the rows belong to, besides the user. */
  of?: WatchSource
  errorCallBack?: (error: unknown) => void
}

export type Rows<Row> = ReturnType<typeof useRows<Row>>

/**
 * A list of whoever is signed in, on which a start depends. A visitor's is empty. It loads again when the user returns,
 * who may have bought a bank or practised meanwhile.
 */
export function useRows<Row>(load: () => Promise<Row[]>, { of = () => 0, errorCallBack }: Options = {}) {
  const user = userStore()
  let latest: Promise<Row[]>
  const list = useRequest(() => (latest = user.isLogin ? load() : Promise.resolve([])), { errorCallBack })
  onUserChange(list.restart)
  watch(of, list.restart)

  onPageShow((reason) => reason !== 'open' && list.refresh())

  /** Waits for the rows, and asks again for those that failed: neither means that there are none. */
  async function whenThere() {
    if (list.error.value) void list.retry()
    return unlessEmpty(await latest) ?? []
  }

  return { ...list, whenThere }
}
