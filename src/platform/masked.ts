import { showLoading } from './dialogs'
import { loadingText } from './loadingText'

/** Work that the user waits for: the mask shows once it has taken `delay` milliseconds, and goes with it. */
export async function masked<Result>(work: Promise<Result>, { message = loadingText, delay = 1000 } = {}) {
  let unmask = () => {}
  const timer = setTimeout(() => (unmask = showLoading(message)), delay)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    unmask()
  }
}
