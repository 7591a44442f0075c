import { markRaw, nextTick, reactive, shallowRef, type Component } from 'vue'
import { isModalOpen } from '../dialogs'
import { OutdatedApp, reportError } from '../errors'
import { isChanging, loadBehindPage, unmaskAll } from '../masked'
import { leaveApp, restartApp, watchBackKey } from '../runtime'
import { isReloaded, openedAddress, showAddresses, watchAddress } from './addressBar'
import { parseUrl, queryProps, type Route } from './route'

/** The page was opened, the user came back to it, or the app came back to the foreground. */
export type ShowReason = 'open' | 'return' | 'foreground'

export interface ShareCard {
  title?: string
  /** The page that the card opens, with its query. */
  path: string
  imageUrl?: string
}

export interface PageHooks {
  show: (reason: ShowReason) => unknown
  hide: (reason: 'covered' | 'background') => unknown
  unload: () => unknown
  reachBottom: () => unknown
  scroll: (scrollTop: number) => unknown
  pullDown: () => unknown
  backKey: () => boolean | void
  share: () => ShareCard | Promise<ShareCard>
}

type PageListeners = { [Name in keyof PageHooks]?: PageHooks[Name][] }

/** An open page, with the hooks that its components have registered. */
export interface OpenPage {
  readonly id: number
  readonly route: Route
  /** A reload of the app opens this address. */
  url: string
  readonly component: Component
  readonly props: Record<string, unknown>
  readonly hooks: PageListeners
  title: string
  canShare: boolean
  /** What the share menu shows while it is open. */
  shareCard?: ShareCard
}

interface Arrangement {
  /** The open pages, the lowest one first. */
  stack: OpenPage[]
  /** Tab pages that stay alive while another tab is shown. */
  parked: OpenPage[]
  /** How the last change is animated: a page came on top, the top page closed, or one page replaced another. */
  motion: 'push' | 'pop' | 'swap'
}

export const pages = shallowRef<Arrangement>({ stack: [], parked: [], motion: 'swap' })

let table: Map<string, Route>
let load: (route: Route) => Promise<Component>
let entry = ''
let lastId = 0
/** The latest call of `open` whose page is still loading. */
let latestOpening: symbol | undefined

/** Sets the table of all pages, and the function that loads their code. Call this once, before the first page opens. */
export function installPages(routes: Route[], loader: typeof load) {
  table = new Map(routes.map((route) => [route.path, route]))
  load = loader
}

/** Whether the app has this page. The server may link to a page that this version of the app doesn't have. */
export const isPage = (url: string) => table.has(parseUrl(url).path)

export const topPage = () => pages.value.stack.at(-1)

/** Whether the user is on this page, and isn't opening another one that is still loading. */
export const isOnTop = (page?: OpenPage) => page === topPage() && !latestOpening

/** Calls a page's hooks in order, and returns what the last one returned. If one fails, the others are still called. */
export function tell<Name extends keyof PageHooks>(page: OpenPage, name: Name, ...args: Parameters<PageHooks[Name]>) {
  let answer: unknown
  for (const hook of [...(page.hooks[name] ?? [])] as ((...args: unknown[]) => unknown)[]) {
    try {
      answer = hook(...args)
      if (answer instanceof Promise) answer.catch(reportError)
    } catch (error) {
      reportError(error)
    }
  }
  return answer as ReturnType<PageHooks[Name]> | undefined
}

/** Tells an open page that it is shown again. Its reloads don't block the user with a loading mask. */
function showAgain(page: OpenPage, reason: 'return' | 'foreground') {
  loadBehindPage(() => tell(page, 'show', reason))
}

/** Lets the top page load again what may have changed, as if the user had just returned to it. */
export function showTopPageAgain() {
  const page = topPage()
  if (page) showAgain(page, 'return')
}

/** Changes which pages are open. Pages that close are told before a new page is created. */
function arrange(next: Arrangement) {
  const before = pages.value
  const alive = new Set([...next.stack, ...next.parked])
  const covered = before.stack.at(-1)
  const uncovered = next.stack.at(-1)
  if (covered !== uncovered) unmaskAll()
  if (covered && covered !== uncovered && alive.has(covered)) tell(covered, 'hide', 'covered')
  for (const page of [...before.parked, ...before.stack].reverse()) if (!alive.has(page)) tell(page, 'unload')

  pages.value = next
  showAddresses(next.stack.map((page) => page.url))
  const isNew = uncovered && !before.stack.includes(uncovered) && !before.parked.includes(uncovered)
  if (uncovered && uncovered !== covered && !isNew) showAgain(uncovered, 'return')
}

function reasonAgainst(path: string, route?: Route) {
  if (!route) return `the app has no page "${path}"`
  return route.isTabBar ? `"${path}" is a tab page, and needs switchTab or reLaunch` : `"${path}" isn't a tab page`
}

/**
 * Loads a page's code. Then `change` puts the page into the arrangement. If the user opens another page during the
 * load, only the latest one opens.
 */
async function open(url: string, allowed: (route: Route) => boolean, change: (page: OpenPage) => Arrangement) {
  const { path, query } = parseUrl(url)
  const route = table.get(path)
  if (!route || !allowed(route)) {
    if (import.meta.env.DEV) console.warn(`Nothing opens: ${reasonAgainst(path, route)}`)
    return
  }
  const opening = (latestOpening = Symbol(url))
  const component = await load(route).catch((error: unknown) => {
    if (latestOpening === opening) {
      latestOpening = undefined
      if (error instanceof OutdatedApp) restartApp(url)
    }
    throw error
  })
  if (latestOpening !== opening) return
  latestOpening = undefined
  const declared = (component as { props?: Record<string, unknown> }).props
  arrange(
    change(
      reactive({
        id: ++lastId,
        route: markRaw(route),
        url,
        component: markRaw(component),
        props: queryProps(query, declared),
        hooks: markRaw<PageListeners>({}),
        title: route.titleText,
        canShare: false,
      }),
    ),
  )
  await nextTick()
}

/** Changes the address of an open page. The page itself stays as it is. */
export function changeAddress(page: OpenPage, url: string) {
  page.url = url
  showAddresses(pages.value.stack.map((each) => each.url))
}

/** Opens a page on top of the current one. */
export const navigateTo = (url: string) =>
  open(
    url,
    (route) => !route.isTabBar,
    (page) => ({ ...pages.value, stack: [...pages.value.stack, page], motion: 'push' }),
  )

/** Replaces the current page with another one. */
export const redirectTo = (url: string) =>
  open(
    url,
    (route) => !route.isTabBar,
    (page) => ({ ...pages.value, stack: [...pages.value.stack.slice(0, -1), page], motion: 'swap' }),
  )

/** Closes all pages, including the parked tab pages, and opens a new one. */
export const reLaunch = (url: string) =>
  open(
    url,
    () => true,
    (page) => ({ stack: [page], parked: [], motion: 'swap' }),
  )

/** Shows a tab page, and closes the pages above the current tab. A tab page that is still alive isn't created again. */
export async function switchTab(url: string) {
  const { path } = parseUrl(url)
  const { stack } = pages.value
  const tabs = () => [...pages.value.parked, ...pages.value.stack.slice(0, 1)].filter((page) => page.route.isTabBar)
  const living = tabs().find((page) => page.route.path === path)
  if (living) {
    latestOpening = undefined
    if (stack.length === 1 && stack[0] === living) return
    arrange({ stack: [living], parked: tabs().filter((page) => page !== living), motion: 'swap' })
    return nextTick()
  }
  await open(
    url,
    (route) => route.isTabBar,
    (page) => ({ stack: [page], parked: tabs(), motion: 'swap' }),
  )
}

/** Closes the top page, or several. Returns false if only one page is open, which then stays. */
export function navigateBack(delta = 1): boolean {
  const { stack } = pages.value
  if (stack.length < 2) return false
  latestOpening = undefined
  arrange({ ...pages.value, stack: stack.slice(0, Math.max(1, stack.length - delta)), motion: 'pop' })
  return true
}

/** Closes a page if it is still on top. If no other page is open, the app's entry page opens. */
export function leave(page?: OpenPage) {
  if (isOnTop(page) && !navigateBack()) void reLaunch(entry)
}

/**
 * Whether the top page has handled the back key, or must stay open. Its newest hook comes first: a sheet before its page.
 */
export const offerBackKey = () => isChanging() || [...(topPage()?.hooks.backKey ?? [])].reverse().some((hook) => hook())

/** For the phone's back key, the browser's back button and the arrow in the title bar. */
export function pressBack() {
  const page = topPage()
  // The page that shows a modal waits for the answer, so it must stay open.
  if (!page || isModalOpen()) return
  if (offerBackKey()) return
  if (page.route.isQuit || !navigateBack()) leaveApp()
}

/**
 * Opens the page in the browser's address bar. It waits until `started` has succeeded, because pages need to know at
 * once who is signed in. If the address bar names no page, the entry page opens without waiting.
 */
export async function openFromAddress(entryPath: string, started: Promise<unknown>) {
  entry = `/${entryPath}`
  watchAddress({ back: pressBack, forward: navigateTo })
  watchBackKey(pressBack)
  document.addEventListener('visibilitychange', () => {
    const page = topPage()
    if (page && document.hidden) tell(page, 'hide', 'background')
    else if (page) showAgain(page, 'foreground')
  })
  const url = openedAddress()
  const route = table.get(parseUrl(url).path)
  if (!route || route.isEntry || (route.isDeadEnd && isReloaded())) return reLaunch(entry)
  if (
    await started.then(
      () => true,
      () => false,
    )
  )
    await reLaunch(url)
}
