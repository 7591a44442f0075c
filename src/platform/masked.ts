import { showLoading } from './dialogs'
import { loadingText } from './loadingText'

let behindPage = false

/**
 * Runs a reload behind a page whose content is there already. The requests that `load` starts before its first `await`
 * show no loading mask: it would block what the user is reading or answering.
 */
export function loadBehindPage<Result>(load: () => Result): Result {
  const wasBehind = behindPage
  behindPage = true
  try {
    return load()
  } finally {
    behindPage = wasBehind
  }
}

export const isBehindPage = () => behindPage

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
