import type { App } from 'vue'
import { showModal } from './dialogs'

/** A failure whose message is written for the user. Left uncaught it is shown to him. */
export class ShownError extends Error {}

/** The user has been told already, or has to act first: whoever waited for an answer stops here, silently. */
export class SilentStop extends Error {}

/** Where everything ends that nobody caught. */
export function reportError(error: unknown) {
  if (error instanceof SilentStop) return
  if (error instanceof ShownError) void showModal({ content: error.message })
  else console.error(error)
}

/** For work whose failure the user need not learn of: `unseen(apiIndexOpenPopup(…))`. */
export function unseen(work: Promise<unknown>) {
  work.catch((error: unknown) => {
    if (!(error instanceof ShownError || error instanceof SilentStop)) reportError(error)
  })
}

/** Catches what handlers, hooks and forgotten promises of the whole app throw. */
export const errorPlugin = {
  install(app: App) {
    app.config.errorHandler = reportError
    addEventListener('unhandledrejection', (event) => {
      event.preventDefault()
      reportError(event.reason)
    })
  },
}
