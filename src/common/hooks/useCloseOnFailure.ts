import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

/**
 * For the `errorCallBack` of a load without which the page can't be used. Tells the user why it failed, then closes the page. The
 * page stays if `canStay()` is true by then, for example because the user has turned the network on and the page has loaded
 * again.
 * If there is no other page, the app's entry opens. Pass `navigateBack` as `close` for a page that must stay then, such as a tab.
 */
export function useCloseOnFailure(canStay: () => boolean, close?: () => unknown) {
  const page = usePage()

  return async (failure: unknown) => {
    if (canStay() || !(failure instanceof ShownError)) return
    await showModal({ content: failure.message })
    if (!canStay()) page.ifOnTop(close ?? page.leave)
  }
}
