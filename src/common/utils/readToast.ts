import { showToast } from '@/platform/dialogs'

/** As long as a toast stays. */
const readingTime = 2000

interface Look extends NonNullable<Parameters<typeof showToast>[1]> {
  /** Milliseconds, for who leads on sooner. */
  time?: number
}

/** Shows a toast, and answers when it has been read: a page that opened at once would take the user's eyes off it. */
export async function readToast(message: string, { time = readingTime, ...look }: Look = {}) {
  showToast(message, look)
  await new Promise((resolve) => setTimeout(resolve, time))
}
