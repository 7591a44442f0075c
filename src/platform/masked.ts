import { showLoading } from './dialogs'
import { loadingText } from './loadingText'

/** What holds for the requests that start now. */
interface Context {
  /** The page already shows what they load. */
  isBehindPage: boolean
  /** Whether the user can still see what they load. */
  isWanted: () => boolean
}

let context: Context = { isBehindPage: false, isWanted: () => true }

/** The context holds until `load` returns, so only for the requests that `load` starts before its first `await`. */
function loadWithin<Result>(own: Context, load: () => Result): Result {
  const before = context
  context = own
  try {
    return load()
  } finally {
    context = before
  }
}

/**
 * Loads again what a page already shows, without disturbing the user. The requests that `load` starts before its first `await` show no
 * loading mask, and don't count as the user's changes. If they fail, `useRequest` and `usePagedList` keep the old content and show no
 * message. A list loads all pages that it shows. If only the mask would disturb, pass `{ mask: false }` to the call instead.
 */
export const loadBehindPage = <Result>(load: () => Result) => loadWithin({ ...context, isBehindPage: true }, load)

export const isBehindPage = () => context.isBehindPage

/**
 * Runs `load` for something that the user can replace, such as the content of a tab. If they have chosen another tab by the time when
 * a loading mask would appear, its requests show none: it would cover the new tab.
 */
export const loadWhile = <Result>(isWanted: () => boolean, load: () => Result) =>
  loadWithin({ ...context, isWanted }, load)

/**
 * For requests that a load starts after an `await`. Call this function before the `await`, and start the requests with
 * the function that it returns. They then show a loading mask only if the load's first requests do.
 */
export function laterRequests() {
  const own = context
  return <Result>(load: () => Result) => loadWithin(own, load)
}

/** The loading mask of one piece of work. */
interface Mask {
  timer: ReturnType<typeof setTimeout>
  /** Undefined until the mask is open. */
  close?: () => void
}

const masks = new Set<Mask>()
/** How many milliseconds a mask stays after its work, so that the next request of a chain finds it open. */
const overlap = 200

function unmask(mask: Mask) {
  if (!masks.delete(mask)) return
  clearTimeout(mask.timer)
  mask.close?.()
}

/**
 * Shows the loading mask while the user waits for `work`, but only after `delay` milliseconds. Work that starts while
 * the mask is open keeps it open without this delay. Otherwise the mask would flicker between the slow requests of a
 * chain.
 */
export async function masked<Result>(work: Promise<Result>, { message = loadingText, delay = 1000 } = {}) {
  const { isWanted } = context
  const isOpen = [...masks].some(({ close }) => close)
  const open = () => {
    if (isWanted()) mask.close = showLoading(message)
  }
  const mask: Mask = { timer: setTimeout(open, isOpen ? 0 : delay) }
  masks.add(mask)
  try {
    return await work
  } finally {
    if (mask.close) setTimeout(unmask, overlap, mask)
    else unmask(mask)
  }
}

/** Takes all these masks away when the user leaves the page. Its requests go on, but nobody waits for them any more. */
export const unmaskAll = () => masks.forEach(unmask)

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
