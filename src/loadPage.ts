import { isStarting, offerRetry } from './firstPage'
import { fetchDialogs } from './platform/dialogs'
import { OutdatedApp, ShownError, SilentStop } from './platform/errors'
import { withTimeout } from './platform/http'
import { fetchIcons } from './platform/icons'
import type { Route } from './platform/pages'
import { isRestarted } from './platform/pages/keptPages'
import { buildOnServer } from './platform/runtime'
import EntryPage from './pages/mainPackage/index/index.vue'

// WebKit doesn't load a preloaded script again after a failure, not even after a reload. It does once `fetch` has asked for the file.
addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement) fetch(target.href).catch(() => {})
  },
  true,
)

/** Loads a page's code, and also the dialogs and icons: if the network fails later, the page can't load them any more. */
async function fetchPageFiles({ path, enablePullDownRefresh }: Route) {
  const [{ pageFiles }] = await Promise.all([
    import('./pageFiles'),
    fetchDialogs(),
    import('./platform/desktop'),
    enablePullDownRefresh && import('./platform/pages/PullDown.vue'),
  ])
  fetchIcons()
  return (await pageFiles[`./${path}.vue`]!()).default
}

/** The pages whose code has failed to load. */
const failed = new Set<string>()

/** The entry page is part of the first script, so that the first screen waits for no other. */
export async function loadPage(route: Route) {
  if (route.isEntry) return EntryPage
  try {
    return await withTimeout(fetchPageFiles(route))
  } catch (error) {
    console.error(error)
    offerRetry()
    // If the code is still missing after a restart, another restart wouldn't help.
    const build = isRestarted() ? undefined : await buildOnServer()
    // Many browsers never load a script again after a failure. So if the user tries again, the app has to start again, too.
    if (build === 'newer' || (build && failed.has(route.path))) throw new OutdatedApp()
    failed.add(route.path)
    throw isStarting() ? new SilentStop() : new ShownError('页面打开失败，请检查网络后重试')
  }
}
