import { showLoading } from './dialogs'
import { loadingText } from './loadingText'

let behindPage = false

/**
 * Loads again what a page already shows, without disturbing the user. The requests that `load` starts before its first `await` show no
 * loading mask, and don't count as the user's changes. If they fail, `useRequest` and `usePagedList` keep the old content and show no
 * message. A list loads all pages that it shows. If only the mask would disturb, pass `{ mask: false }` to the call instead.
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

/** Whether the user can still see what is loading now. */
let isWanted = () => true

/**
 * Runs `load` for something that the user can replace, such as the content of a tab. If they have chosen another tab by the time when
 * a loading mask would appear, its requests show none: it would cover the new tab.
 */
export function loadWhile<Result>(isStillWanted: () => boolean, load: () => Result): Result {
  const before = isWanted
  isWanted = isStillWanted
  try {
    return load()
  } finally {
    isWanted = before
  }
}

/**
 * For requests that a load starts after an `await`. Call this function before the `await`, and start the requests with
 * the function that it returns. They then show a loading mask only if the load's first requests do.
 */
export function laterRequests() {
  const [wasBehind, wasWanted] = [behindPage, isWanted]
  return <Result>(load: () => Result) => loadWhile(wasWanted, () => (wasBehind ? loadBehindPage(load) : load()))
}

/** How many milliseconds the mask stays after its work, so that the next request of a chain finds it open. */
const overlap = 200
let openMasks = 0
/** For each work that has a mask, or soon gets one: a function that takes the mask away. */
const unmaskings = new Set<() => void>()

/**
 * Shows the loading mask while the user waits for `work`, but only after `delay` milliseconds. Work that starts while
 * the mask is open keeps it open without this delay. Otherwise the mask would flicker between the slow requests of a
 * chain.
 */
export async function masked<Result>(work: Promise<Result>, { message = loadingText, delay = 1000 } = {}) {
  let close: (() => void) | undefined
  const isStillWanted = isWanted
  const open = () => {
    if (!isStillWanted()) return
    openMasks++
    close = showLoading(message)
  }
  const timer = setTimeout(open, openMasks ? 0 : delay)
  const unmask = () => {
    if (!unmaskings.delete(unmask)) return
    clearTimeout(timer)
    if (!close) return
    openMasks--
    close()
  }
  unmaskings.add(unmask)
  try {
    return await work
  } finally {
    if (close) setTimeout(unmask, overlap)
    else unmask()
  }
}

/** Takes all these masks away when the user leaves the page. Its requests go on, but nobody waits for them any more. */
export const unmaskAll = () => unmaskings.forEach((unmask) => unmask())

let changesUnderWay = 0

/**
 * Keeps the user on the page while the server makes a change that they wait for. On the page below, they wouldn't see the result,
 * and could make the same change again.
 */
export async function keepPageOpen<Result>(change: Promise<Result>) {
  changesUnderWay++
  try {
    return await change
  } finally {
    changesUnderWay--
  }
}

export const isChanging = () => changesUnderWay > 0
