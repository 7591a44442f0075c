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

/**
 * For the requests that a load starts after a wait. Ask for this function before the wait and run them with it, so that
 * they show a loading mask only if the load's first requests do.
 */
export function laterRequests() {
  const wasBehind = behindPage
  return <Result>(load: () => Result) => (wasBehind ? loadBehindPage(load) : load())
}

/** In milliseconds: how long the mask outlasts its work, so that the next request of a chain finds it. */
const overlap = 200
let maskedWorks = 0

/**
 * Work that the user waits for: the mask shows once it has taken `delay` milliseconds, and goes with it. Work that begins
 * below the mask keeps it at once: between the slow requests of a chain the mask would go out and come back.
 */
export async function masked<Result>(work: Promise<Result>, { message = loadingText, delay = 1000 } = {}) {
  let unmask: (() => void) | undefined
  const mask = () => {
    maskedWorks++
    unmask = showLoading(message)
  }
  const timer = setTimeout(mask, maskedWorks ? 0 : delay)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    if (unmask) {
      setTimeout(() => {
        maskedWorks--
        unmask!()
      }, overlap)
    }
  }
}
