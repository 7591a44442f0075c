import { watch } from 'vue'
import { userStore } from './user_store'

/**
 * Calls `load` whenever somebody signs in or out, or another user signs in, for as long as the caller's page or component
 * lives. Pages below the sign-in page live on, and nothing on them may stay that belongs to the user before.
 */
export function onUserChange(load: () => unknown) {
  const user = userStore()
  watch(
    () => user.token,
    () => load(),
  )
}
