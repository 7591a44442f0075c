import type { Link } from '@/common/api/indexFamily'
import { storage } from '@/platform/storage'
import { homeTab, studyTab, tabPages, type PagePath } from '@/routes'
import { goPageWithShareId } from './goPage'
import { aboveZero } from './loose'

type Way = Omit<Parameters<typeof goPageWithShareId>[0], 'url'>
type WayOf = (url: string, link: Link) => Way

const courseList: PagePath = '/pages/shopPackage/courseListPage/courseListPage'
const examList: PagePath = '/pages/otherPackage/examListPage/examListPage'

/** Centre pages that a popup opens as the tab bar does, instead of on top. */
const centres: string[] = [
  '/pages/mainPackage/CartCenterPage/CartCenterPage',
  '/pages/mainPackage/UserCenterPage/UserCenterPage',
  '/pages/mainPackage/CourseCenterPage/CourseCenterPage',
  '/pages/mainPackage/ClassCenterPage/ClassCenterPage',
  '/pages/mainPackage/SkillCenterPage/SkillCenterPage',
  '/pages/mainPackage/DiscountCenterPage/DiscountCenterPage',
  '/pages/mainPackage/IntegralCenterPage/IntegralCenterPage',
] satisfies PagePath[]

const onTopById = ({ page_param }: Link): Way => ({ params: { id: page_param } })
const listByKind = ({ pageInfo }: Link): Way => ({ params: { product_type: pageInfo?.default_param } })
const asLinkSays = ({ pageInfo }: Link): Way => ({ type: pageInfo?.target || 'navigateTo' })

/** Where the places of the app differ in opening a page that is no system tab. */
const places = {
  /** The opening advertisement, and the banners of the tabs. */
  screen: (url, link) => (url === courseList ? listByKind(link) : onTopById(link)),

  /** An entry in the grid of the question-bank tab, whose name may become the page's title. */
  bankEntry: (url, link) =>
    url === courseList ? listByKind(link) : { params: { id: link.page_param, name: link.name } },

  /** A popup advertisement. */
  popup: (url, link) => (centres.includes(url) ? { type: 'reLaunch' } : { ...onTopById(link), ...asLinkSays(link) }),

  /** The app's own tab bar. A relaunched page learns from the storage which entry opened it. */
  tabBar: (url, link) => {
    if (url === courseList) return listByKind(link)
    storage.set('custom_id', link.page_param ?? 0)
    storage.set('custom_name', link.name ?? '')
    return { type: 'reLaunch' }
  },

  /** A picture of a template. */
  templateEntry: (url, link) => ({
    ...(url === courseList || url === examList ? listByKind(link) : {}),
    ...asLinkSays(link),
  }),

  /** A template's row that leads to the shop. */
  shopRow: (_, link) => asLinkSays(link),

  /** A study service of the "my" tab. */
  studyService: (_, link) => asLinkSays(link),
} satisfies Record<string, WayOf>

/** From these places even a tab page opens in the way that the link names. */
const plainPlaces: (keyof typeof places)[] = ['templateEntry', 'shopRow', 'studyService']

/** The tenant has typed the address in. One that belongs to no page opens nothing. */
const open = (url: string, way: Way) =>
  goPageWithShareId({
    // some links name the home tab by its folder
    url: url === '/pages/mainPackage/NewHomePage' ? homeTab : (url as PagePath),
    ...way,
  })

/** Opens a link that the tenant has made. A link to the question-bank tab may name the bank to open it on. */
export async function openLink(link: Link, place: keyof typeof places) {
  const url = link.pageInfo?.path_url
  if (!url) return
  if (!tabPages.includes(url) || plainPlaces.includes(place)) return open(url, places[place](url, link))

  if (url === studyTab && aboveZero(link.page_param)) storage.set('q_id', link.page_param!)
  const anew = place === 'screen' && (url === homeTab || url === studyTab)
  await open(url, { type: anew ? 'reLaunch' : 'switchTab' })
}
