import type { App } from 'vue'
import { showModal } from './dialogs'
import { SilentStop } from './silentStop'

export { SilentStop }

/** A failure whose message is written for the user. Left uncaught it is shown to him. */
export class ShownError extends Error {}

/** Where everything ends that nobody caught. */
export function reportError(error: unknown) {
  if (error instanceof SilentStop) return
  if (error instanceof ShownError) void showModal({ content: error.message })
  else console.error(error)
}

/** For work whose failure the user need not learn of: `unseen(user.getUserInfo())`. Ends with the work, well or badly. */
export function unseen(work: Promise<unknown>): Promise<unknown> {
  return work.catch((error: unknown) => {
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
