import { showToast } from '@/platform/dialogs'

/** As long as a toast stays. */
const readingTime = 2000

/** Shows a toast, and answers when it has been read: a page that opened at once would take the user's eyes off it. */
export async function readToast(...toast: Parameters<typeof showToast>) {
  showToast(...toast)
  await new Promise((resolve) => setTimeout(resolve, readingTime))
}
