import { fetchDialogs } from './platform/dialogs'
import { ShownError } from './platform/errors'
import { fetchIcons } from './platform/icons'
import type { Route } from './platform/pages'
import EntryPage from './pages/mainPackage/index/index.vue'

/**
 * Loads a page's code, and also the dialogs and icons: if the network fails later, the page can't load them any more.
 * The entry page is part of the first script, so that the first screen waits for no other.
 */
export async function loadPage({ path, isEntry }: Route) {
  if (isEntry) return EntryPage
  try {
    const [{ pageFiles }] = await Promise.all([import('./pageFiles'), fetchDialogs(), import('./platform/desktop')])
    fetchIcons()
    return (await pageFiles[`./${path}.vue`]!()).default
  } catch (error) {
    console.error(error)
    throw new ShownError('页面打开失败，请检查网络后重试')
  }
}
