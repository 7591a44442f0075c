import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

/**
 * For the `errorCallBack` of what a page can't be used without. The user reads why it couldn't be loaded, and the page
 * closes. It stays if it can be used by then: the user may have left the app to turn the network on.
 * The only page gives way to the app's entry. Where it has to stay, as a tab has, `close` is `navigateBack`.
 */
export function useGiveUp(canStay: () => boolean, close?: () => unknown) {
  const page = usePage()

  return async (failure: unknown) => {
    if (canStay() || !(failure instanceof ShownError)) return
    await showModal({ content: failure.message })
    if (!canStay()) page.ifOnTop(close ?? page.leave)
  }
}
