const listeners = new Set<() => void>()

/**
 * Signalled whenever somebody has signed in, been restored at start-up, or signed out, and when another account was merged
 * into the user's. For `B-CheckLogin`; everybody else calls `onUserChange`.
 */
export const loginStateEvent = {
  /** Gives back how to stop listening. */
  listen(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  signal() {
    for (const listener of [...listeners]) listener()
  },
}
