// When the app is loaded again, it opens the same pages. Usually, the browser's history has them. But the phone may end the installed app
// while another one is on top, and then starts it without its history.

import { Capacitor } from '@capacitor/core'
import { storage } from '../storage'

/** What the app stores in an entry of the browser's history. A link or a typed address creates an entry without it. */
export interface HistoryEntry {
  /**
   * The addresses of the pages that were open, the lowest one first. Missing until a page has opened, and after the user has tried to leave
   * the app.
   */
  pages?: string[]
  /** The pages with which `restartApp` loads the app again. */
  restart?: string[]
}

export const currentEntry = (): HistoryEntry => history.state ?? {}

/**
 * The pages that were open before the app was loaded again, the lowest one first. Undefined if the user came from a link, or has started
 * the installed app.
 */
export function keptAddresses(): string[] | undefined {
  const { restart, pages } = currentEntry()
  const passed = takePassedPages()
  // An entry without pages comes from a link. The user wants to see that page, not the passed ones.
  if (pages) return restart ?? passed ?? pages
  const left = storage.get('leftPages')
  // After ten minutes, the user no longer expects to go on there.
  const isRecent = !!left && Date.now() - left.since < 10 * 60_000
  return restart ?? (isRecent ? left.pages : undefined)
}

// `sessionStorage` belongs to one window of the browser, unlike `storage`. If the browser refuses it, the app opens the older pages that
// the history has.

/**
 * Call this when a step back in the history unloads the app. After a browser has dropped the tab, it loads the app again for each older
 * entry. The app must then open `pages`, because the entry has old ones: it doesn't know what the user has chosen since.
 */
export function passPagesOn(pages: string[]) {
  try {
    sessionStorage.setItem('pages', JSON.stringify(pages))
  } catch {}
}

function takePassedPages(): string[] | undefined {
  try {
    const text = sessionStorage.getItem('pages')
    sessionStorage.removeItem('pages')
    return text ? JSON.parse(text) : undefined
  } catch {
    return undefined
  }
}

/** Loads the app again. It then has these pages, the lowest one first, or else its entry page. */
export function restartApp(pages: string[] = []) {
  const entry: HistoryEntry = { ...currentEntry(), restart: pages }
  history.replaceState(entry, '')
  location.reload()
}

/** Whether `restartApp` has loaded the app, and no page has opened since. */
export const isRestarted = () => !!currentEntry().restart

/** Keeps the open pages on the phone until `work` ends. Use this when the user goes to another app, such as the camera. */
export async function keepPagesDuring<Result>(work: Promise<Result>) {
  if (!Capacitor.isNativePlatform()) return work
  storage.set('leftPages', { pages: currentEntry().pages ?? [], since: Date.now() })
  try {
    return await work
  } finally {
    forgetLeftPages()
  }
}

/** Call this when the user goes on. Some phones never tell that a choice in another app was cancelled, so its `work` never ends. */
export const forgetLeftPages = () => storage.remove('leftPages')
