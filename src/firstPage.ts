// What the user sees while the app starts, until its first page is open.

import { ref, watch } from 'vue'
import type { Loadable } from './common/hooks/loadable'
import { reloadIfOnline } from './platform/loadCode'
import { unmaskAll } from './platform/masked'
import { topPage } from './platform/pages'

const state = ref<Loadable['state']['value']>('ready')

/** Whether no page is open yet, or only the entry page, which is blank if the tenant has no advertisement. */
export const isStarting = () => topPage()?.route.isEntry ?? true
watch(isStarting, () => (state.value = 'ready'))

/** "failed" if the app can't open its first page. `App.vue` then lets the user try again. */
export const firstPage: Loadable = {
  state,
  async retry() {
    state.value = 'loading'
    await reloadIfOnline()
    state.value = 'failed'
  },
}

/** Call this if something is missing that the first page needs. It does nothing if a page is open already. */
export function offerRetry() {
  if (!isStarting()) return
  // The mask of a call that still waits would cover the button.
  unmaskAll()
  state.value = 'failed'
}
