import { ref } from 'vue'
import type { Loadable } from './common/hooks/loadable'
import { fetchDialogs } from './platform/dialogs'
import { OutdatedApp, ShownError, SilentStop } from './platform/errors'
import { fetchIcons } from './platform/icons'
import { topPage, type Route } from './platform/pages'
import { buildOnServer, isRestarted } from './platform/runtime'
import EntryPage from './pages/mainPackage/index/index.vue'

const state = ref<Loadable['state']['value']>('ready')

/** "failed" if the first page can't be loaded. `App.vue` then lets the user try again, because no other page is open. */
export const firstPage: Loadable = {
  state,
  /** Loads the whole app again, because some browsers never load a script again after a failure. */
  async retry() {
    state.value = 'loading'
    // Without a network, the browser would replace the app with an error page.
    if (await buildOnServer()) location.reload()
    else state.value = 'failed'
  },
}

/** Loads a page's code, and also the dialogs and icons: if the network fails later, the page can't load them any more. */
export async function fetchPageFiles({ path, enablePullDownRefresh }: Route) {
  const [{ pageFiles }] = await Promise.all([
    import('./pageFiles'),
    fetchDialogs(),
    import('./platform/desktop'),
    enablePullDownRefresh && import('./platform/pages/PullDown.vue'),
  ])
  fetchIcons()
  return (await pageFiles[`./${path}.vue`]!()).default
}

/** The entry page is part of the first script, so that the first screen waits for no other. */
export async function loadPage(route: Route) {
  if (route.isEntry) return EntryPage
  try {
    const page = await fetchPageFiles(route)
    state.value = 'ready'
    return page
  } catch (error) {
    console.error(error)
    // The entry page is blank if the tenant has no advertisement.
    const isFirst = topPage()?.route.isEntry ?? true
    if (isFirst) state.value = 'failed'
    // If the file is still missing after a restart, another restart wouldn't help.
    if (!isRestarted() && (await buildOnServer()) === 'newer') throw new OutdatedApp()
    throw isFirst ? new SilentStop() : new ShownError('页面打开失败，请检查网络后重试')
  }
}
