import { SignedOut } from '@/common/api/request'
import { useRequest } from '@/common/hooks/useRequest'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Task> {
  loaded?: (task?: Task) => unknown
  /** Lets a show pass, for the sake of what the user is at. */
  isKept?: () => boolean
}

/**
 * What a teacher has given out, with what became of it: asked for at every show. The page is of no use without it, so a
 * failure closes it; one that comes later leaves what is there, and what is being written.
 */
export function useTask<Task>(ask: () => Promise<Task>, { loaded, isKept = () => false }: Options<Task> = {}) {
  const page = usePage()

  const task = useRequest(ask, {
    auto: false,
    successCallBack: loaded,
    errorCallBack(failure) {
      // who is signed out has been told nothing, and finds the page empty
      if (failure instanceof ShownError && !(failure instanceof SignedOut)) void page.ifOnTop(() => tell(failure))
    },
  })

  async function tell({ message }: Error) {
    await showModal({ content: message })
    if (!task.data.value) page.leave()
  }

  onPageShow(() => isKept() || task.refresh())
  return task
}
