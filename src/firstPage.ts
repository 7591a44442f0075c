// What the user sees while the app starts, until its first page is open.

import { ref, watch } from 'vue'
import type { Loadable } from './common/hooks/loadable'
import { unmaskAll } from './platform/masked'
import { topPage } from './platform/pages'
import { buildOnServer } from './platform/runtime'

const state = ref<Loadable['state']['value']>('ready')

/** Whether no page is open yet, or only the entry page, which is blank if the tenant has no advertisement. */
export const isStarting = () => topPage()?.route.isEntry ?? true
watch(isStarting, () => (state.value = 'ready'))

/** "failed" if the app can't open its first page. `App.vue` then lets the user try again. */
export const firstPage: Loadable = {
  state,
  /** Loads the whole app again, because many browsers never load a script again after a failure. */
  async retry() {
    state.value = 'loading'
    // Without a network, the browser would replace the app with an error page.
    if (await buildOnServer()) location.reload()
    else state.value = 'failed'
  },
}

/** Call this if something is missing that the first page needs. It does nothing if a page is open already. */
export function offerRetry() {
  if (!isStarting()) return
  // The mask of a call that still waits would cover the button.
  unmaskAll()
  state.value = 'failed'
}
