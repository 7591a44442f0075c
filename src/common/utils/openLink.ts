import type { Link } from '@/common/api/indexFamily'
import { storage } from '@/platform/storage'
import { homeTab, studyTab, tabPages } from '@/routes'
import { goPageWithShareId } from './goPage'
import { aboveZero } from './loose'

type Destination = Parameters<typeof goPageWithShareId>[0]
type Opener = (url: string, link: Link) => Destination

const courseList = '/pages/shopPackage/courseListPage/courseListPage'
const examList = '/pages/otherPackage/examListPage/examListPage'

/** Centre pages that a popup opens as the tab bar does, instead of on top. */
const centres = [
  'CartCenterPage/CartCenterPage',
  'UserCenterPage/UserCenterPage',
  'CourseCenterPage/CourseCenterPage',
  'ClassCenterPage/ClassCenterPage',
  'SkillCenterPage/SkillCenterPage',
  'DiscountCenterPage/DiscountCenterPage',
  'IntegralCenterPage/IntegralCenterPage',
].map((name) => `/pages/mainPackage/${name}`)

const onTopById: Opener = (url, { page_param }) => ({ url, params: { id: page_param } })
const listByKind: Opener = (url, { pageInfo }) => ({ url, params: { product_type: pageInfo?.default_param } })

/** Where the places of the app differ in opening a page that is no system tab. */
const places = {
  /** The opening advertisement, and the banners of the tabs. */
  screen: (url, link) => (url === courseList ? listByKind : onTopById)(url, link),

  /** An entry in the grid of the question-bank tab, whose name may become the page's title. */
  bankEntry: (url, link) =>
    url === courseList ? listByKind(url, link) : { url, params: { id: link.page_param, name: link.name } },

  /** A popup advertisement. */
  popup: (url, link) =>
    centres.includes(url)
      ? { url, type: 'reLaunch' }
      : { ...onTopById(url, link), type: link.pageInfo?.target || 'navigateTo' },

  /** The app's own tab bar. A relaunched page learns from the storage which entry opened it. */
  tabBar: (url, link) => {
    if (url === courseList) return listByKind(url, link)
    storage.set('custom_id', link.page_param ?? 0)
    storage.set('custom_name', link.name ?? '')
    return { url, type: 'reLaunch' }
  },
} satisfies Record<string, Opener>

/** The places in a template. They go the way that their link names, even to a tab page. */
const templatePlaces = {
  templateEntry: (url, link) => ({
    ...([courseList, examList].includes(url) ? listByKind(url, link) : { url }),
    type: link.pageInfo?.target || 'navigateTo',
  }),
  shopRow: (url, { pageInfo }) => ({ url, type: pageInfo?.target || 'navigateTo' }),
} satisfies Record<string, Opener>

/** Opens a link that the tenant has made. A link to the question-bank tab may name the bank to open it on. */
export async function openLink(link: Link, place: keyof typeof places | keyof typeof templatePlaces) {
  const url = link.pageInfo?.path_url
  if (!url) return
  if (place === 'templateEntry' || place === 'shopRow') return goPageWithShareId(templatePlaces[place](url, link))
  if (!tabPages.includes(url)) return goPageWithShareId(places[place](url, link))

  if (url === studyTab && aboveZero(link.page_param)) storage.set('q_id', link.page_param!)
  const anew = place === 'screen' && (url === homeTab || url === studyTab)
  await goPageWithShareId({ url, type: anew ? 'reLaunch' : 'switchTab' })
}
