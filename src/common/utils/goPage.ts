import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { navigateBack, navigateTo, reLaunch, redirectTo, switchTab } from '@/platform/pages'
import { parseUrl } from '@/platform/pages/route'
import type { PagePath } from '@/routes'

export type NavigationType = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab'
export type PageParams = Record<string, unknown>

/** A page, and the query that it gets. */
export interface PageLink {
  url: PagePath
  params?: PageParams
}

interface Destination extends PageLink {
  /** A server-made link may name any other type, which opens nothing. */
  type: NavigationType | (string & {})
}

interface SharedDestination extends PageLink {
  type?: Destination['type']
  /** Adds the signed-in user's id as `shareId`. */
  isShareId?: boolean
}

/** The query text after a path. Absent values are left out, or the page would read them as a text. */
export function buildQuery(params: PageParams = {}): string {
  const pairs = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
  return pairs.length ? `?${pairs.join('&')}` : ''
}

/** A server's link may bring a query of its own, whose values hold. */
function withQuery(url: string, params?: PageParams) {
  const { path, query } = parseUrl(url)
  return `/${path}${buildQuery({ ...params, ...query })}`
}

/** Opens a page, and ends when it is there. What can't be opened leaves the present page as it is. */
export async function goPage({ url, type, params }: Destination) {
  if (type === 'navigateTo') await navigateTo(withQuery(url, params))
  else if (type === 'redirectTo') await redirectTo(withQuery(url, params))
  else if (type === 'reLaunch') await reLaunch(url)
  else if (type === 'switchTab') await switchTab(url)
}

/** Opens a page and tells it who opened it: his id goes with the `params`, into the caller's own record too. */
export function goPageWithShareId({ url, type = 'navigateTo', params = {}, isShareId = true }: SharedDestination) {
  if (isShareId) params.shareId = userStore().userInfo?.id
  return goPage({ url, type, params })
}

/** As goPageWithShareId; who isn't signed in gets the sign-in page instead. */
export function goPageWithLogin(destination: SharedDestination) {
  if (userStore().isLogin) return goPageWithShareId(destination)
  return goPage({ url: signInPage(), type: destination.type ?? 'navigateTo' })
}

const signInPage = (): PagePath =>
  globalStore().isCollege ? '/pages/userPackage/LoginPage/collegeLoginPage' : '/pages/userPackage/LoginPage/H5LoginPage'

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
