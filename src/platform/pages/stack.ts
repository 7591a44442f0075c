import { markRaw, nextTick, reactive, shallowRef, type Component } from 'vue'
import { isAsking } from '../dialogs'
import { reportError } from '../errors'
import { loadBehindPage } from '../masked'
import { leaveApp, watchBackKey } from '../runtime'
import { isReloaded, openedAddress, showAddresses, watchAddress } from './addressBar'
import { parseUrl, queryProps, type Route } from './route'

/** Why a page is shown: opened just now, uncovered, or the app came back to the foreground. */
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

/** A page that is open, with what its setup asked to be told. */
export interface OpenPage {
  readonly id: number
  readonly route: Route
  readonly url: string
  readonly component: Component
  readonly props: Record<string, unknown>
  readonly hooks: PageListeners
  title: string
  canShare: boolean
  /** What its share menu shows, while that is open. */
  shareCard?: ShareCard
}

interface Arrangement {
  /** The open pages, the lowest first. */
  stack: OpenPage[]
  /** Tab pages that live on behind another tab. */
  parked: OpenPage[]
  /** How the last change looks: a page came on top, the top went away, or one place took another's. */
  motion: 'push' | 'pop' | 'swap'
}

export const pages = shallowRef<Arrangement>({ stack: [], parked: [], motion: 'swap' })

let table: Map<string, Route>
let load: (route: Route) => Promise<Component>
let entry = ''
let lastId = 0
/** The opening whose page's code is on its way. */
let awaited: symbol | undefined

/** Tells the stack which pages there are, once, before the first opens. */
export function installPages(routes: Route[], loader: typeof load) {
  table = new Map(routes.map((route) => [route.path, route]))
  load = loader
}

/** Whether there is such a page; a server's link may name one that this build doesn't have. */
export const isPage = (url: string) => table.has(parseUrl(url).path)

export const topPage = () => pages.value.stack.at(-1)

/** Whether the user is at this page and means to stay: not once he has asked for another, however slow that is. */
export const isOnTop = (page?: OpenPage) => page === topPage() && !awaited

/** Calls what a page has registered, in order, and answers what the last of them answered. */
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

/** Tells a page that the user sees it again. */
function showAgain(page: OpenPage, reason: 'return' | 'foreground') {
  loadBehindPage(() => tell(page, 'show', reason))
}

/** Replaces the arrangement: who goes is told before anybody new is created. */
function arrange(next: Arrangement) {
  const before = pages.value
  const alive = new Set([...next.stack, ...next.parked])
  const covered = before.stack.at(-1)
  const uncovered = next.stack.at(-1)
  if (covered && covered !== uncovered && alive.has(covered)) tell(covered, 'hide', 'covered')
  for (const page of [...before.parked, ...before.stack].reverse()) if (!alive.has(page)) tell(page, 'unload')

  pages.value = next
  showAddresses(next.stack.map((page) => page.url))
  const isNew = uncovered && !before.stack.includes(uncovered) && !before.parked.includes(uncovered)
  if (uncovered && uncovered !== covered && !isNew) showAgain(uncovered, 'return')
}

/**
 * Fetches the page's code and then lets `change` put the page in its place. Ends when the page is there.
 * Whoever opens something else meanwhile has changed his mind: the latest opening counts.
 */
async function open(url: string, allowed: (route: Route) => boolean, change: (page: OpenPage) => Arrangement) {
  const { path, query } = parseUrl(url)
  const route = table.get(path)
  if (!route || !allowed(route)) return
  const opening = (awaited = Symbol(url))
  const component = await load(route).catch((error: unknown) => {
    if (awaited === opening) awaited = undefined
    throw error
  })
  if (awaited !== opening) return
  awaited = undefined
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

/** Opens a page on top of the present one. */
export const navigateTo = (url: string) =>
  open(
    url,
    (route) => !route.isTabBar,
    (page) => ({ ...pages.value, stack: [...pages.value.stack, page], motion: 'push' }),
  )

/** Opens a page in the place of the present one. */
export const redirectTo = (url: string) =>
  open(
    url,
    (route) => !route.isTabBar,
    (page) => ({ ...pages.value, stack: [...pages.value.stack.slice(0, -1), page], motion: 'swap' }),
  )

/** Closes everything, the tabs behind included, and opens a page. */
export const reLaunch = (url: string) =>
  open(
    url,
    () => true,
    (page) => ({ stack: [page], parked: [], motion: 'swap' }),
  )

/** Shows a tab page, the living one if there is one, and closes what lies above the present tab. */
export async function switchTab(url: string) {
  const { path } = parseUrl(url)
  const { stack } = pages.value
  const tabs = () => [...pages.value.parked, ...pages.value.stack.slice(0, 1)].filter((page) => page.route.isTabBar)
  const living = tabs().find((page) => page.route.path === path)
  if (living) {
    awaited = undefined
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

/** Closes the top page, or several. False on the only page, which stays. */
export function navigateBack(delta = 1): boolean {
  const { stack } = pages.value
  if (stack.length < 2) return false
  awaited = undefined
  arrange({ ...pages.value, stack: stack.slice(0, Math.max(1, stack.length - delta)), motion: 'pop' })
  return true
}

/** Closes a page that has done its work, if it is still on top. From the only page the way leads to the app's entry. */
export function leave(page?: OpenPage) {
  if (isOnTop(page) && !navigateBack()) void reLaunch(entry)
}

/** Whether something on the top page takes the back key. What was created last is asked first: a sheet before its page. */
export const offerBackKey = () => [...(topPage()?.hooks.backKey ?? [])].reverse().some((hook) => hook())

/** The phone's back key, the browser's back button and the arrow of the title bar. */
export function pressBack() {
  const page = topPage()
  // the page that asks must still be there for the answer
  if (!page || isAsking()) return
  if (offerBackKey()) return
  if (page.route.isQuit || !navigateBack()) leaveApp()
}

/**
 * Opens the page that the address bar names, once `started` has succeeded: pages read in their setup who is signed in.
 * Without one, the entry page shows at once.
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
