// The browser's history follows the page stack. Each history entry stores the addresses of all pages that were open at
// that time, so that it can be compared with the current stack. The lowest entry has no pages. When the user goes back
// to it, they have pressed the back button on the app's only page.

import { currentEntry, forgetLeftPages, passPagesOn, type HistoryEntry } from './keptPages'
import { nextStep } from './nextStep'

/** The addresses that the history should show, the lowest page first. */
let wanted: string[] = []
/**
 * Browsers keep only the last 50 entries. If our lowest entry were lost, the app could no longer go back to it. So all
 * pages above this number share the top entry.
 */
const mostEntries = 40
/** While the user leaves the app, the history goes to the lowest entry and stays there, though a page is still open. */
let isLeaving = false
/** While the browser goes to another entry, this lets `takeSteps` continue when it has arrived. */
let onArrival: (() => void) | undefined
/** Resolves when `takeSteps` has ended. */
let followed = Promise.resolve()
/** From this depth on, a frame may have added entries between our own. */
let framedFrom = Infinity

const shown = () => currentEntry().pages ?? []

/** The address in the link that has opened the app, for example "/pages/…?id=1", or an empty text. */
export const linkedAddress = () => location.hash.slice(1)

/** A link that opens the page in another person's browser. */
export const linkTo = (url: string) => `${location.origin}${location.pathname}#${url}`

/** Makes the history show these pages, the lowest one first. */
export function showAddresses(urls: string[]) {
  wanted = urls.length > mostEntries ? [...urls.slice(0, mostEntries - 1), urls.at(-1)!] : urls
  forgetLeftPages()
  void follow()
}

/** Call this when the top page contains a frame. Every link that the user follows in the frame adds a history entry. */
export function expectFrameEntries() {
  framedFrom = Math.min(framedFrom, wanted.length)
}

/** Makes the history show `wanted`. See `nextStep` for `ahead`. */
function follow(ahead?: string[]) {
  // While the browser goes to another entry, `takeSteps` still runs. It then works towards the new `wanted`.
  if (!onArrival) followed = takeSteps(ahead)
  return followed
}

async function takeSteps(ahead?: string[]) {
  const { pages, restart } = currentEntry()
  // An entry without pages becomes the lowest one. An entry with `restart` keeps its pages, and the restart ends.
  if (!pages || restart) write('replaceState', pages ?? [])
  for (;;) {
    const step = nextStep(shown(), isLeaving ? [] : wanted, ahead)
    if (step === 'done') break
    if (step === 'replace') write('replaceState', wanted.slice(0, shown().length))
    else if (step === 'add') write('pushState', wanted.slice(0, shown().length + 1))
    else {
      await go(step)
      // If the entry ahead shows other pages, don't go there again.
      if (step > 0) ahead = undefined
    }
  }
  // The page with the frame has closed.
  if (wanted.length < framedFrom) framedFrom = Infinity
}

function write(how: 'pushState' | 'replaceState', pages: string[]) {
  const entry: HistoryEntry = { pages }
  history[how](entry, '', `#${pages.at(-1) ?? ''}`)
}

function go(delta: number) {
  return new Promise<void>((resolve) => {
    onArrival = resolve
    // Browsers fire no `popstate` for a step between two entries of a frame. They always fire it for a step that starts
    // from an entry of our own, so add one first. Don't do this before a step forward: a new entry would remove the entries
    // ahead.
    const isFramed = delta < 0 && shown().length >= framedFrom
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
  // If the browser has dropped the tab, a step back loads the app again. This tells the new start which pages should be open.
  addEventListener('pagehide', () => onArrival && !isLeaving && passPagesOn(wanted))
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
    // If the page has stayed open, the history returns to its entry.
    void follow(before)
  })
}

/**
 * Goes back to what the browser showed before the app. If there was nothing, the current page stays, on the lowest entry. The next press
 * of the back button then closes the tab, or the chat app's window.
 */
export async function leaveByHistory() {
  isLeaving = true
  // Wait even if there is no step to take. After the browser's "back", `watchAddress` calls `follow` once more. If `isLeaving` were false by
  // then, `follow` would return to the open page, and the user couldn't leave the app.
  await follow()
  isLeaving = false
  // A reload, or the forward button of the page below, opens this page again.
  history.replaceState({}, '', `#${wanted.at(-1)}`)
  history.back()
  // If the user goes on here instead, "back" must close a sheet again, not the window.
  addEventListener('click', () => void follow(), { once: true, capture: true })
}
