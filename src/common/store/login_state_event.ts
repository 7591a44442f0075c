const listeners = new Set<() => void>()

/**
 * Signalled when a user signs in or out, when the app restores the sign-in at its start, and when the user has bound a phone
 * number. It isn't signalled when the same user signs in again because the sign-in has expired: their page stays as it is. Only
 * `B-CheckLogin` needs this event. Everything else calls `onUserChange`.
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
