/**
 * The browser's history follows the page stack. Each entry remembers the addresses of the whole stack at its time,
 * so the difference can always be read off it. An entry without pages lies below all others: going back to it is how
 * the back key is noticed on the only page.
 */
let wanted: string[] = []
/** Browsers forget all but the last 50 entries, and with the lowest the way back to it: higher pages share the top one. */
const mostEntries = 40
let following = false
let arrived: (() => void) | undefined
/** From this depth of the stack on, entries that are not ours may lie between our own. */
let framedFrom = Infinity

const shown = (): string[] => history.state?.pages ?? []

/** The address that the app was opened with: "/pages/…?id=1", or empty. */
export const openedAddress = () => location.hash.slice(1)

/** Whether the app had opened that address itself, before the browser loaded it again. */
export const isReloaded = () => !!history.state?.pages

/** What opens a page in somebody else's browser. */
export const linkTo = (url: string) => `${location.origin}${location.pathname}#${url}`

/** Makes the history show these pages, the lowest first. */
export function showAddresses(urls: string[]) {
  wanted = urls.length > mostEntries ? [...urls.slice(0, mostEntries - 1), urls.at(-1)!] : urls
  void follow()
}

/** Tells that the top page holds a frame: every link followed in there adds an entry to the history. */
export function expectFrameEntries() {
  framedFrom = Math.min(framedFrom, wanted.length)
}

// go() answers later than a page can open the next one, so one loop at a time works towards the latest wish
async function follow() {
  if (following) return
  following = true
  if (!history.state?.pages) history.replaceState({ pages: [] }, '', '#')
  for (;;) {
    const present = shown()
    if (Math.max(present.length, wanted.length) < framedFrom) framedFrom = Infinity
    const common = present.findIndex((url, i) => url !== wanted[i])
    const kept = common < 0 ? present.length : common
    if (present.length > kept + 1 || (present.length > kept && wanted.length === kept)) {
      await go(kept - present.length)
    } else if (present.length > kept) {
      write('replaceState', kept)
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
    arrived = resolve
    // a step between a frame's entries is told to nobody; one that starts from a fresh entry of ours always is
    const isFramed = shown().length >= framedFrom
    if (isFramed) history.pushState(history.state, '')
    history.go(isFramed ? delta - 1 : delta)
  })
}

/** Tells of the browser's own back and forward buttons. */
export function watchAddress({ back, forward }: { back: () => void; forward: (url: string) => void }) {
  addEventListener('popstate', () => {
    if (arrived) {
      arrived()
      arrived = undefined
      return
    }
    // somebody typed an address: the app starts anew on it
    if (!history.state?.pages) return location.reload()
    const pages = shown()
    if (pages.length < wanted.length) back()
    else if (pages.length > wanted.length) forward(pages.at(-1)!)
    void follow()
  })
}

/** Leaves the app for whatever the browser showed before. If that was nothing, the page comes back. */
export function leaveByHistory() {
  following = true
  // past the entries of all open pages and the one below them
  history.go(-shown().length - 1)
  setTimeout(() => {
    following = false
    void follow()
  }, 300)
}
