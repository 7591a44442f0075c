import { markRaw, nextTick, reactive, shallowRef, type Component } from 'vue'
import { isModalOpen } from '../dialogs'
import { OutdatedApp, reportError } from '../errors'
import { isChanging, loadBehindPage, masked, unmaskAll } from '../masked'
import { leaveApp, watchBackKey } from '../runtime'
import { swallowSecondTap } from '../secondTap'
import { linkedAddress, showAddresses, watchAddress } from './addressBar'
import { keptAddresses, restartApp } from './keptPages'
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
  /** Missing while the page sleeps: after a reload, the pages below the top one load only when the user goes back to them. */
  component?: Component
  props: Record<string, unknown>
  readonly hooks: PageListeners
  title: string
  canShare: boolean
  /** The user goes back, but the page below still loads. Taps don't count any more: they could send a form a second time. */
  isClosing: boolean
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
/** The latest call of `show` whose page is still loading. */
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
  const oldTop = before.stack.at(-1)
  const newTop = next.stack.at(-1)
  // The mask of the app's start stays while its first page loads.
  if (oldTop && oldTop !== newTop) unmaskAll()
  if (oldTop && oldTop !== newTop && alive.has(oldTop)) tell(oldTop, 'hide', 'covered')
  for (const page of [...before.parked, ...before.stack].reverse()) if (!alive.has(page)) tell(page, 'unload')

  pages.value = next
  showAddresses(addressesOf(next.stack))
  // This does nothing for a page that has just loaded. It has no hooks yet, and `PageFrame` tells it that it has opened.
  if (newTop && newTop !== oldTop) showAgain(newTop, 'return')
}

function reasonAgainst(path: string, route?: Route) {
  if (!route) return `the app has no page "${path}"`
  return route.isTabBar ? `"${path}" is a tab page, and needs switchTab or reLaunch` : `"${path}" isn't a tab page`
}

/** Creates a page that sleeps. Returns undefined if the app has no such page. */
function createPage(url: string): OpenPage | undefined {
  const route = table.get(parseUrl(url).path)
  if (!route) return undefined
  return reactive({
    id: ++lastId,
    route: markRaw(route),
    url,
    props: {},
    hooks: markRaw<PageListeners>({}),
    title: route.titleText,
    canShare: false,
    isClosing: false,
  })
}

const addressesOf = (stack: OpenPage[]) => stack.map((page) => page.url)

/**
 * Makes the arrangement that `change` returns, with `page` on top. If the page sleeps, its code loads first, and `ready` must have
 * succeeded. If the user opens another page meanwhile, only the latest one opens.
 */
async function show(page: OpenPage, change: () => Arrangement, ready?: Promise<unknown>) {
  const opening = (latestOpening = Symbol(page.url))
  if (!page.component) {
    const [component] = await masked(Promise.all([load(page.route), ready])).catch((error: unknown) => {
      if (latestOpening === opening) {
        latestOpening = undefined
        if (error instanceof OutdatedApp) restartApp(addressesOf(change().stack))
      }
      throw error
    })
    if (latestOpening !== opening) return
    const declared = (component as { props?: Record<string, unknown> }).props
    page.props = queryProps(parseUrl(page.url).query, declared)
    page.component = markRaw(component)
  }
  latestOpening = undefined
  arrange(change())
  await nextTick()
}

async function open(url: string, allowed: (route: Route) => boolean, change: (page: OpenPage) => Arrangement) {
  const page = createPage(url)
  if (page && allowed(page.route)) return show(page, () => change(page))
  if (import.meta.env.DEV) console.warn(`Nothing opens: ${reasonAgainst(url, page?.route)}`)
}

/** Changes the address of an open page. The page itself stays as it is. */
export function changeAddress(page: OpenPage, url: string) {
  page.url = url
  showAddresses(addressesOf(pages.value.stack))
}

/** Opens a page on top of the current one. */
export const navigateTo = (url: string, motion: Arrangement['motion'] = 'push') =>
  open(
    url,
    (route) => !route.isTabBar,
    (page) => ({ ...pages.value, stack: [...pages.value.stack, page], motion }),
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
  if (!living) {
    return open(
      url,
      (route) => route.isTabBar,
      (page) => ({ stack: [page], parked: tabs(), motion: 'swap' }),
    )
  }
  const parked = () => tabs().filter((page) => page !== living)
  if (stack.length > 1 || stack[0] !== living)
    return show(living, () => ({ stack: [living], parked: parked(), motion: 'swap' }))
  // The tab is open already. If another page is still loading, it must not open.
  latestOpening = undefined
}

/** Closes the top page, or several. Returns false if only one page is open, which then stays. */
export function navigateBack(delta = 1, motion: Arrangement['motion'] = 'pop'): boolean {
  const { stack } = pages.value
  if (stack.length < 2) return false
  const top = stack.at(-1)!
  const rest = stack.slice(0, Math.max(1, stack.length - delta))
  top.isClosing = true
  void show(rest.at(-1)!, () => ({ ...pages.value, stack: rest, motion })).finally(() => (top.isClosing = false))
  return true
}

/** Closes the pages on top that `belongs` accepts. Returns false if there is no other page below them. */
export function closeTopPages(belongs: (path: string) => boolean) {
  const paths = pages.value.stack.map(({ route }) => route.path)
  return navigateBack(paths.length - 1 - paths.map(belongs).lastIndexOf(false))
}

/** Closes a page if it is still on top. If no other page is open, the app's entry page opens. */
export function leave(page?: OpenPage) {
  if (!isOnTop(page)) return
  swallowSecondTap()
  if (!navigateBack()) void reLaunch(entry)
}

/**
 * Whether the top page has handled the back key, or must stay open. Its newest hook comes first: a sheet before its page.
 */
export const offerBackKey = () => isChanging() || [...(topPage()?.hooks.backKey ?? [])].reverse().some((hook) => hook())

/** For the phone's back key, the browser's back button and the arrow in the title bar. */
export function pressBack(motion: Arrangement['motion'] = 'pop') {
  const page = topPage()
  // The page that shows a modal waits for the answer, so it must stay open.
  if (!page || isModalOpen()) return
  if (offerBackKey()) return
  if (page.route.isQuit || !navigateBack(1, motion)) leaveApp()
}

/**
 * Opens the page in the browser's address bar, or the entry page if it names none. After a reload, the pages below are there again,
 * too. All but the entry page wait until `started` has succeeded, because they need to know at once who is signed in.
 */
export async function openFromAddress(entryPath: string, started: Promise<unknown>) {
  entry = `/${entryPath}`
  watchAddress({
    back: (isDrawn) => pressBack(isDrawn ? 'swap' : 'pop'),
    forward: (url, isDrawn) => navigateTo(url, isDrawn ? 'swap' : 'push'),
  })
  watchBackKey(pressBack)
  document.addEventListener('visibilitychange', () => {
    const page = topPage()
    if (page && document.hidden) tell(page, 'hide', 'background')
    else if (page) showAgain(page, 'foreground')
  })
  const isDeadEnd = (url: string) => table.get(parseUrl(url).path)?.isDeadEnd
  const addresses = keptAddresses()?.map((url) => (isDeadEnd(url) ? entry : url)) ?? [linkedAddress()]
  const stack = addresses.map(createPage).filter((page) => page !== undefined)
  const top = stack.at(-1)
  if (!top || top.route.isEntry) return reLaunch(entry)
  await show(top, () => ({ stack, parked: [], motion: 'swap' }), started)
}
