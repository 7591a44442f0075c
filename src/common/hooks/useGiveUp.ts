import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

/**
 * For the `errorCallBack` of what a page can't be used without. The user reads why it couldn't be loaded, and the page
 * closes. It stays if it has loaded by then: the user may have left the app to turn the network on.
 */
export function useGiveUp(isLoaded: () => boolean) {
  const page = usePage()

  return async (failure: unknown) => {
    if (isLoaded() || !(failure instanceof ShownError)) return
    await showModal({ content: failure.message })
    if (!isLoaded()) page.leave()
  }
}
