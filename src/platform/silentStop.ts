/** Ends an action without a message. The user has already been told why, or has to do something else first. */
export class SilentStop extends Error {}
