/** The user has been told already, or has to act first: whoever waited for an answer stops here, silently. */
export class SilentStop extends Error {}
