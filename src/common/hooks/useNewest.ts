import { getCurrentScope } from 'vue'

/**
 * Drops late answers. Call `newest()` when a load begins. It returns a function that says whether the answer may still be used.
 * It may not if `newest()` has been called again, or if the page or component is gone.
 *
 *     const isNewest = newest()
 *     const answer = await ask()
 *     if (isNewest()) shown.value = answer
 */
export function useNewest() {
  const scope = getCurrentScope()
  let latest = 0
  return () => {
    const own = ++latest
    return () => own === latest && scope?.active !== false
  }
}
