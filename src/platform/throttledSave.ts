/** In milliseconds. */
const pause = 500

/**
 * For what is too slow to save at each letter that the user types. Returns a function that asks for `save`, which then runs at most
 * twice in a second. If the app is hidden, closed or reloaded before that, it runs at once.
 */
export function throttledSave(save: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined

  function saveNow() {
    clearTimeout(timer)
    timer = undefined
    document.removeEventListener('visibilitychange', saveNow)
    removeEventListener('pagehide', saveNow)
    save()
  }

  return () => {
    if (timer !== undefined) return
    timer = setTimeout(saveNow, pause)
    document.addEventListener('visibilitychange', saveNow)
    // Older iPhones don't report a reload as a change of the visibility.
    addEventListener('pagehide', saveNow)
  }
}
