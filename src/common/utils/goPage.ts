import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { navigateBack, navigateTo, reLaunch, redirectTo, switchTab } from '@/platform/pages'

export type NavigationType = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab'
export type PageParams = Record<string, unknown>

interface Destination {
  url: string
  /** A server-made link may name any other type, which opens nothing. */
  type: NavigationType | (string & {})
  params?: PageParams
}

interface SharedDestination extends Partial<Destination> {
  url: string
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

/** Opens a page. What can't be opened leaves the present page as it is. */
export function goPage({ url, type, params }: Destination) {
  // some server links name the home tab by its folder
  if (url === '/pages/mainPackage/NewHomePage') url += '/NewHomePage'
  if (type === 'navigateTo') void navigateTo(url + buildQuery(params))
  else if (type === 'redirectTo') void redirectTo(url + buildQuery(params))
  else if (type === 'reLaunch') void reLaunch(url)
  else if (type === 'switchTab') void switchTab(url)
}

/** Opens a page and tells it who opened it: his id goes with the `params`, into the caller's own record too. */
export function goPageWithShareId({ url, type = 'navigateTo', params = {}, isShareId = true }: SharedDestination) {
  if (isShareId) params.shareId = userStore().userInfo?.id
  goPage({ url, type, params })
}

/** As goPageWithShareId; who isn't signed in gets the sign-in page instead. */
export function goPageWithLogin(destination: SharedDestination) {
  if (userStore().isLogin) goPageWithShareId(destination)
  else goPage({ url: signInPage(), type: destination.type ?? 'navigateTo' })
}

const signInPage = () =>
  globalStore().isCollege ? '/pages/userPackage/LoginPage/collegeLoginPage' : '/pages/userPackage/LoginPage/H5LoginPage'

export const goLogin = () => goPage({ url: signInPage(), type: 'navigateTo' })

export function goBackOrHome() {
  if (!navigateBack()) void globalStore().goHome()
}

export function reloadNavsAndGoHome() {
  const global = globalStore()
  unseen(global.getNavsAndTemplate())
  setTimeout(() => void global.goHome(), 100)
}
