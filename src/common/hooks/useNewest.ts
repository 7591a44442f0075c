import { getCurrentScope } from 'vue'

/**
 * Drops late answers. `newest()` marks the beginning of a load, and gives a function that says whether to go on after a
 * wait: not if `newest()` has been called since, nor if the page or component has gone.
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
