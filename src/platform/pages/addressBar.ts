// The browser's history follows the page stack. Each history entry stores the addresses of all pages that were open at
// that time, so that it can be compared with the current stack. The lowest entry has no pages. When the user goes back
// to it, they have pressed the back button on the app's only page.

import { Capacitor } from '@capacitor/core'
import { storage } from '../storage'

/** The addresses that the history should show, the lowest page first. */
let wanted: string[] = []
/**
 * Browsers keep only the last 50 entries. If our lowest entry were lost, the app could no longer go back to it. So all
 * pages above this number share the top entry.
 */
const mostEntries = 40
let following = false
let onArrival: (() => void) | undefined
/** From this depth on, a frame may have added entries between our own. */
let framedFrom = Infinity

const shown = (): string[] => history.state?.pages ?? []

/** The address in the link that has opened the app, for example "/pages/…?id=1", or an empty text. */
export const linkedAddress = () => location.hash.slice(1)

/**
 * The pages that were open before the app was loaded again, the lowest one first. Undefined if the user came from a link, or has started
 * the installed app.
 */
export function keptAddresses(): string[] | undefined {
  const left = storage.get('leftPages')
  // After ten minutes, the user no longer expects to go on there.
  const isRecent = !!left && Date.now() - left.since < 10 * 60_000
  return history.state?.restart ?? history.state?.pages ?? (isRecent ? left.pages : undefined)
}

/**
 * Keeps the open pages on the phone until `work` ends. Use this when the user goes to another app, such as the camera: the phone may end
 * the installed app meanwhile, and then starts it without its history.
 */
export async function keepPagesDuring<Result>(work: Promise<Result>) {
  if (!Capacitor.isNativePlatform()) return work
  storage.set('leftPages', { pages: wanted, since: Date.now() })
  try {
    return await work
  } finally {
    storage.remove('leftPages')
  }
}

/** A link that opens the page in another person's browser. */
export const linkTo = (url: string) => `${location.origin}${location.pathname}#${url}`

/** Makes the history show these pages, the lowest one first. */
export function showAddresses(urls: string[]) {
  wanted = urls.length > mostEntries ? [...urls.slice(0, mostEntries - 1), urls.at(-1)!] : urls
  // The user has gone on. Some phones never tell that a choice in another app was cancelled, so `keepPagesDuring` may still wait.
  storage.remove('leftPages')
  void follow()
}

/** Call this when the top page contains a frame. Every link that the user follows in the frame adds a history entry. */
export function expectFrameEntries() {
  framedFrom = Math.min(framedFrom, wanted.length)
}

// `history.go()` takes a while, and `wanted` may change before it is done. So there is only one loop, which always
// works towards the latest `wanted`. After "back", `ahead` has the pages of the entry that the user has left. That entry still exists.
async function follow(ahead: string[] = []) {
  if (following) return
  following = true
  if (!history.state?.pages) history.replaceState({ pages: [] }, '', '#')
  // A restart ends when a page opens.
  if (history.state.restart) history.replaceState({ pages: shown() }, '')
  for (;;) {
    const present = shown()
    if (Math.max(present.length, wanted.length) < framedFrom) framedFrom = Infinity
    const firstWrong = present.findIndex((url, i) => url !== wanted[i])
    const kept = firstWrong < 0 ? present.length : firstWrong
    if (present.length > kept + 1 || (present.length > kept && wanted.length === kept)) {
      await go(kept - present.length)
    } else if (present.length > kept) {
      write('replaceState', kept)
    } else if (kept < wanted.length && wanted.every((url, i) => url === ahead[i])) {
      // The page has stayed open, for example because "back" has closed a sheet. So go forward to its entry. If we added a new one without
      // a tap, the browser's next "back" would skip all our entries, and leave the app.
      await go(wanted.length - kept)
    } else if (kept < wanted.length) {
      write('pushState', kept)
    } else break
  }
  following = false
}

function write(how: 'pushState' | 'replaceState', last: number) {
  history[how]({ pages: wanted.slice(0, last + 1) }, '', `#${wanted[last]}`)
}

function go(delta: number) {
  return new Promise<void>((resolve) => {
    onArrival = resolve
    // Browsers fire no `popstate` for a step between two entries of a frame. They always fire it for a step that starts
    // from an entry of our own, so add one first.
    const isFramed = shown().length >= framedFrom
    if (isFramed) history.pushState(history.state, '')
    history.go(isFramed ? delta - 1 : delta)
  })
}

/** If the user has swiped instead, most browsers have already drawn how the page moves. `isDrawn` says so. */
interface BrowserButtons {
  back: (isDrawn: boolean) => void
  forward: (url: string, isDrawn: boolean) => void
}

/** Calls `back` and `forward` when the user presses these buttons of the browser. */
export function watchAddress({ back, forward }: BrowserButtons) {
  addEventListener('popstate', ({ hasUAVisualTransition }) => {
    if (onArrival) {
      onArrival()
      onArrival = undefined
      return
    }
    // The user has typed an address. The app restarts there.
    if (!history.state) return location.reload()
    const pages = shown()
    const before = wanted
    if (pages.length < wanted.length) back(hasUAVisualTransition)
    else if (pages.length > wanted.length) forward(pages.at(-1)!, hasUAVisualTransition)
    void follow(before)
  })
}

/**
 * Goes back to what the browser showed before the app. If there was nothing, the current page stays, on the lowest entry. The next press
 * of the back button then closes the tab, or the chat app's window.
 */
export async function leaveByHistory() {
  following = true
  // Wait in any case: after "back", `watchAddress` still calls `follow`, which would bring the user back if `following` were false.
  await (shown().length && go(-shown().length))
  // A reload, or the forward button of the page below, opens this page again.
  history.replaceState({}, '', `#${wanted.at(-1)}`)
  history.back()
  following = false
  // If the user goes on here instead, "back" must close a sheet again, not the window.
  addEventListener('click', () => void follow(), { once: true, capture: true })
}
