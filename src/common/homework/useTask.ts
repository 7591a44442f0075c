import { SignedOut } from '@/common/api/request'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { onPageShow } from '@/platform/pages'

interface Options<Task> {
  loaded?: (task?: Task) => unknown
  /** If it returns true, the task doesn't load when the page is shown, so that the user isn't interrupted. */
  isKept?: () => boolean
}

/**
 * Loads a task that a teacher has set, together with the user's answer, each time the page is shown. If the first load fails, the
 * user reads why and the page closes, because it can't be used without the task. If a later load fails, the page stays as it is.
 */
export function useTask<Task>(ask: () => Promise<Task>, { loaded, isKept = () => false }: Options<Task> = {}) {
  const closeOnFailure = useCloseOnFailure(() => !!task.data.value)

  const task = useRequest(ask, {
    auto: false,
    successCallBack: loaded,
    // If the user is signed out, the page stays and is empty.
    errorCallBack: (failure) => failure instanceof SignedOut || closeOnFailure(failure),
  })

  onPageShow(() => isKept() || task.refresh())
  return task
}
