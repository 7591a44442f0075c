import type { Link } from '@/common/api/indexFamily'
import { openBank } from '@/common/bank/openBank'
import { rememberLink } from '@/common/store/global_store'
import { storage } from '@/platform/storage'
import { homeTab, studyTab, tabPages, type PagePath } from '@/routes'
import { goPageWithShareId } from './goPage'
import { aboveZero } from './loose'

type OpenOptions = Omit<Parameters<typeof goPageWithShareId>[0], 'url'>

const courseList: PagePath = '/pages/shopPackage/courseListPage/courseListPage'
const examList: PagePath = '/pages/otherPackage/examListPage/examListPage'

/** A popup opens these pages with `reLaunch`, like the tab bar, and not on top of the current page. */
const centres: string[] = [
  '/pages/mainPackage/CartCenterPage/CartCenterPage',
  '/pages/mainPackage/UserCenterPage/UserCenterPage',
  '/pages/mainPackage/CourseCenterPage/CourseCenterPage',
  '/pages/mainPackage/ClassCenterPage/ClassCenterPage',
  '/pages/mainPackage/SkillCenterPage/SkillCenterPage',
  '/pages/mainPackage/DiscountCenterPage/DiscountCenterPage',
  '/pages/mainPackage/IntegralCenterPage/IntegralCenterPage',
] satisfies PagePath[]

const onTopById = ({ page_param }: Link): OpenOptions => ({ params: { id: page_param } })
const listByKind = ({ pageInfo }: Link): OpenOptions => ({ params: { product_type: pageInfo?.default_param } })
const asLinkSays = ({ pageInfo }: Link): OpenOptions => ({ type: pageInfo?.target || 'navigateTo' })

function relaunched(link: Link): OpenOptions {
  rememberLink(link)
  return { type: 'reLaunch' }
}

/** How to open a page that isn't a tab page. It depends on where in the app the link is. */
const places = {
  /** The opening advertisement, and the banners of the tabs. */
  screen: (url, link) => (url === courseList ? listByKind(link) : onTopById(link)),

  /** An entry in the grid of the question-bank tab. The page may use its name as a title. */
  bankEntry: (url, link) =>
    url === courseList ? listByKind(link) : { params: { id: link.page_param, name: link.name } },

  /** A popup advertisement. */
  popup: (url, link) =>
    centres.includes(url) || link.pageInfo?.target === 'reLaunch'
      ? relaunched(link)
      : { ...onTopById(link), ...asLinkSays(link) },

  /** The app's tab bar. */
  tabBar: (url, link) => (url === courseList ? listByKind(link) : relaunched(link)),

  /** A picture in a template. */
  templateEntry: (url, link) => ({
    ...(url === courseList || url === examList ? listByKind(link) : {}),
    ...asLinkSays(link),
  }),

  /** A row in a template that opens the shop. */
  shopRow: (_, link) => asLinkSays(link),

  /** A study service on the "my" tab. */
  studyService: (_, link) => asLinkSays(link),
} satisfies Record<string, (url: string, link: Link) => OpenOptions>

/** Links in these places open even a tab page with the type that they name, if that type can open it. */
const plainPlaces: (keyof typeof places)[] = ['templateEntry', 'shopRow', 'studyService']

/** The tenant has typed in the address. If it belongs to no page, nothing opens. */
function open(url: string, { type = 'navigateTo', params }: OpenOptions) {
  const opensNoTab = type === 'navigateTo' || type === 'redirectTo'
  return goPageWithShareId({
    url: url as PagePath,
    type: opensNoTab && tabPages.includes(url) ? 'switchTab' : type,
    params,
  })
}

/** Opens a link that the tenant has set up. A link to the question-bank tab may name the bank to show there. */
export async function openLink(link: Link, place: keyof typeof places) {
  const path = link.pageInfo?.path_url
  if (!path) return
  // Some links contain only the folder of the home tab.
  const url = path === '/pages/mainPackage/NewHomePage' ? homeTab : path
  const bank = url === studyTab && aboveZero(link.page_param) ? link.page_param : undefined
  if (bank && place !== 'tabBar') return openBank(bank, { reportsFailure: true })
  if (!tabPages.includes(url) || plainPlaces.includes(place)) return open(url, places[place](url, link))

  // The tab bar's button keeps the user's bank, which the server knows. Its own bank is for visitors and new users.
  if (bank) storage.set('q_id', bank)
  const isRelaunched = place === 'screen' && (url === homeTab || url === studyTab)
  await open(url, { type: isRelaunched ? 'reLaunch' : 'switchTab' })
}
