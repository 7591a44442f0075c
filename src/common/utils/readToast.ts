import { showToast } from '@/platform/dialogs'

/** How long a toast is shown, in milliseconds. */
const readingTime = 2000

interface Look extends NonNullable<Parameters<typeof showToast>[1]> {
  /** Milliseconds to wait, if the next step should start sooner. */
  time?: number
}

/** Shows a toast, and resolves when the user has had time to read it. A page that opened sooner would distract them. */
export async function readToast(message: string, { time = readingTime, ...look }: Look = {}) {
  showToast(message, look)
  await new Promise((resolve) => setTimeout(resolve, time))
}
