import type { App } from 'vue'
import { showModal } from './dialogs'
import { SilentStop } from './silentStop'

export { SilentStop }

/** An error with a message for the user. If nobody catches it, a modal shows the message. */
export class ShownError extends Error {}

/** The page can open only after the app has loaded again, for example because a newer build has replaced its files. */
export class OutdatedApp extends SilentStop {}

/** Gets every error that nobody has caught. */
export function reportError(error: unknown) {
  if (error instanceof SilentStop) return
  if (error instanceof ShownError) void showModal({ content: error.message })
  else console.error(error)
}

/** For work whose failure the user doesn't need to see: `unseen(user.getUserInfo())`. It never rejects. */
export function unseen(work: Promise<unknown>): Promise<unknown> {
  return work.catch((error: unknown) => {
    if (!(error instanceof ShownError || error instanceof SilentStop)) reportError(error)
  })
}

/** Catches the errors of event handlers, of hooks, and of promises that nobody waits for. */
export const errorPlugin = {
  install(app: App) {
    app.config.errorHandler = reportError
    addEventListener('unhandledrejection', (event) => {
      event.preventDefault()
      reportError(event.reason)
    })
  },
}
