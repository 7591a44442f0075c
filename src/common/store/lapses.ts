/**
 * Some servers answer a call with an ended token as if a visitor had made it. The app learns only from a later call that the sign-in
 * has ended. Then it can't tell which of the answers before were still the user's, except for those before a call that the server
 * accepts only from a signed-in user.
 *
 * All times are those of `performance.now()`.
 */

/** When the app sent the latest call that the server has accepted only because the user was signed in. */
let confirmedAt = 0

/** For each time that a user had to sign in again: from when the sign-in may have ended, until the new one. */
const lapses: { from: number; to: number }[] = []

export const confirmSignIn = (sentAt: number) => void (confirmedAt = Math.max(confirmedAt, sentAt))

/** Call this when the same user has signed in again. */
export const endLapse = () => void lapses.push({ from: confirmedAt, to: performance.now() })

/**
 * Whether a load that began at this time may have brought what visitors see, although the user is signed in now. Load it again then, and
 * send nothing of it to the server.
 */
export const isVisitorsLoad = (beganAt: number) => lapses.some(({ from, to }) => beganAt > from && beganAt <= to)
