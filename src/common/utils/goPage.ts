import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { navigateBack, navigateTo, reLaunch, redirectTo, switchTab } from '@/platform/pages'
import { parseUrl } from '@/platform/pages/route'
import { storage } from '@/platform/storage'
import type { PagePath } from '@/routes'

export type NavigationType = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab'
export type PageParams = Record<string, unknown>

/** A page and its query. */
export interface PageLink {
  url: PagePath
  params?: PageParams
}

interface Destination extends PageLink {
  /** A link from the server may have an unknown type. It opens nothing. */
  type: NavigationType | (string & {})
}

interface SharedDestination extends PageLink {
  type?: Destination['type']
  /** Adds the signed-in user's id as `shareId`. */
  isShareId?: boolean
}

/** Builds the query that follows a path. Missing values are left out, because the page would read "undefined". */
export function buildQuery(params: PageParams = {}): string {
  const pairs = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  return pairs.length ? `?${pairs.join('&')}` : ''
}

/** The url may already have a query. Its values win over `params`. */
function withQuery(url: string, params?: PageParams) {
  const { path, query } = parseUrl(url)
  return `/${path}${buildQuery({ ...params, ...query })}`
}

/**
 * Opens a page, and resolves when it is shown. If it can't be opened, the current page stays. A tab page opens only with
 * `reLaunch` and `switchTab`, and these two drop `params`.
 */
export async function goPage({ url, type, params }: Destination) {
  if (import.meta.env.DEV) warnOfLostParams({ url, type, params })
  if (type === 'navigateTo') await navigateTo(withQuery(url, params))
  else if (type === 'redirectTo') await redirectTo(withQuery(url, params))
  // This is intended: these two open the page without `params`.
  else if (type === 'reLaunch') {
    userStore().endIfExpired()
    await reLaunch(url)
  } else if (type === 'switchTab') await switchTab(url)
  else if (import.meta.env.DEV) console.warn(`Nothing opens: "${type}" isn't a way to open a page`)
}

function warnOfLostParams({ url, type, params }: Destination) {
  if (type !== 'reLaunch' && type !== 'switchTab') return
  // Most calls add the sharer's id, whatever the type.
  const lost = Object.keys(params ?? {}).filter((name) => name !== 'shareId' && params?.[name] !== undefined)
  if (lost.length) console.warn(`"${url}" opens without ${lost.join(', ')}: ${type} drops params`)
}

/** Opens a page with the user's id as `shareId`. The id is also written into the caller's `params` object. */
export function goPageWithShareId({ url, type = 'navigateTo', params = {}, isShareId = true }: SharedDestination) {
  if (isShareId) params.shareId = userStore().userInfo?.id
  return goPage({ url, type, params })
}

/** Like `goPageWithShareId`, but opens the sign-in page if the user isn't signed in. */
export function goPageWithLogin(destination: SharedDestination) {
  if (userStore().isLogin) return goPageWithShareId(destination)
  return goPage({ url: signInPage(), type: destination.type ?? 'navigateTo' })
}

/**
 * A college has two sign-in pages. A user whose sign-in has ended comes to the one that they had used: `collegeLoginPage` takes neither
 * a student's password nor a chat account. Only that page stores `user_table`.
 */
function signInPage(): PagePath {
  const usedH5LoginPage = userStore().isExpired && !storage.get('user_table')
  return globalStore().isCollege && !usedH5LoginPage
    ? '/pages/userPackage/LoginPage/collegeLoginPage'
    : '/pages/userPackage/LoginPage/H5LoginPage'
}

/** Whether a page belongs to the sign-in, like the one for a forgotten password. */
export const isSignInPage = (path: string) => path.startsWith('pages/userPackage/LoginPage/')

export const goLogin = () => goPage({ url: signInPage(), type: 'navigateTo' })

export async function goBackOrHome() {
  if (!navigateBack()) await globalStore().goHome()
}

export async function reloadNavsAndGoHome() {
  const global = globalStore()
  unseen(global.getNavsAndTemplate())
  await new Promise((resolve) => setTimeout(resolve, 100))
  await global.goHome()
}
