import { watch } from 'vue'
import { userStore } from './user_store'

/**
 * Calls `load` whenever a user signs in or out, until the calling component is unmounted. Pages below the sign-in page
 * stay open, and must not go on showing the previous user's data.
 */
export function onUserChange(load: () => unknown) {
  const user = userStore()
  watch(
    () => user.visit,
    () => load(),
  )
}
