import { SignedOut } from '@/common/api/request'
import { useGiveUp } from '@/common/hooks/useGiveUp'
import { useRequest } from '@/common/hooks/useRequest'
import { onPageShow } from '@/platform/pages'

interface Options<Task> {
  loaded?: (task?: Task) => unknown
  /** Lets a show pass, for the sake of what the user is at. */
  isKept?: () => boolean
}

/**
 * What a teacher has given out, with what became of it: it loads at every show. The page can't be used without it, so
 * when the first load fails, the user is told and the page closes. A later failure leaves the page as it is.
 */
export function useTask<Task>(ask: () => Promise<Task>, { loaded, isKept = () => false }: Options<Task> = {}) {
  const giveUp = useGiveUp(() => !!task.data.value)

  const task = useRequest(ask, {
    auto: false,
    successCallBack: loaded,
    // Without a signed-in user the page stays, and is empty.
    errorCallBack: (failure) => failure instanceof SignedOut || giveUp(failure),
  })

  onPageShow(() => isKept() || task.refresh())
  return task
}
