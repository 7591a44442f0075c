const listeners = new Set<() => void>()

/**
 * Signalled when a user signs in or out, when the app restores the sign-in at its start, and when another account is
 * merged into the user's. Only `B-CheckLogin` needs it. Everything else calls `onUserChange`.
 */
export const loginStateEvent = {
  /** Returns a function that stops listening. */
  listen(listener: () => void) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
  signal() {
    for (const listener of [...listeners]) listener()
  },
}
