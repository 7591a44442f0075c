import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { reportError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

interface Options<Task> {
  loaded?: (task?: Task) => unknown
  /** If it returns true, the task doesn't load when the page is shown, so that the user isn't interrupted. */
  isKept?: () => boolean
}

/**
 * Loads a task that a teacher has set, together with the user's answer, each time the page is shown. If the first load fails, the
 * user reads why and the page closes, because it can't be used without the task. If a later load fails, the page stays as it is,
 * and the user reads why only if they asked for this load by pulling the page down.
 */
export function useTask<Task>(ask: () => Promise<Task>, { loaded, isKept = () => false }: Options<Task> = {}) {
  const isLoaded = (): boolean => !!task.data.value
  const closeOnFailure = useCloseOnFailure(isLoaded)

  const task = useRequest(ask, {
    auto: false,
    successCallBack: loaded,
    errorCallBack: (failure) => (isLoaded() ? reportError(failure) : closeOnFailure(failure)),
  })

  onPageShow(() => isKept() || task.refresh())
  return task
}
