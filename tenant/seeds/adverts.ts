import type { Link, LinkRecord } from '../../src/common/api/indexFamily'
import { interviewId } from './interviewTemplate.ts'

/** Fills the screen while the app starts. */
export const opening: LinkRecord = {
  id: 1,
  img: '/assets-server/advert/opening.png',
  pageInfo: { path_url: '/pages/userPackage/MyAboutPage/MyAboutPage' },
}

const popup = (id: number, path_url: string, page_param = 0): LinkRecord => ({
  id,
  img: `/assets-server/advert/popup-${id}.png`,
  pageInfo: { path_url },
  page_param,
})

const coupons = popup(1, '/pages/shopPackage/couponCenterPage/couponCenterPage')
const bank = popup(2, '/pages/mainPackage/StudyCenterPage/StudyCenterPage', 501)
const membership = popup(3, '/pages/mainPackage/UserCenterPage/UserCenterPage')

type Popups = Record<number, LinkRecord[]>

/** The advertisements that pop up on the home tab (1), the shop tab (2) and the article tab (4). */
export const popupsOnTabs: Popups = { 1: [coupons, bank, membership], 2: [coupons], 4: [bank] }
export const popupsAfterPayment: Popups = { 5: [membership] }

interface Banner {
  /** 1 for the article tab, 2 for the home tab's default layout, 3 for the question-bank tab. */
  position: number
  /** The id of the only product that shows it. Without it, all products do. */
  product?: number
  record: LinkRecord
}

const overBank = (product: number, id: number, link: Link): Banner => ({
  position: 3,
  product,
  record: { id, img: `/assets-server/banner/bank-${id}.png`, ...link },
})

const onTab =
  (position: number) =>
  (id: number, picture: string, link: Link): Banner => ({
    position,
    record: { id, img: `/assets-server/banner/${picture}.png`, ...link },
  })
const [overArticles, onHome] = [onTab(1), onTab(2)]

const to = (page: string, page_param = 0): Link => ({ pageInfo: { path_url: `/pages/${page}` }, page_param })

const toBank = (id: number) => to('mainPackage/StudyCenterPage/StudyCenterPage', id)
const toCourses = { pageInfo: { path_url: '/pages/shopPackage/courseListPage/courseListPage', default_param: 3 } }

export const banners = [
  overArticles(21, '4', {}),
  overArticles(22, '3', toBank(501)),
  overArticles(23, '1', toCourses),
  onHome(11, '1', toCourses),
  onHome(12, '3', toBank(501)),
  onHome(13, '5', to('otherPackage/clockDetailPage/clockDetailPage', 1101)),
  overBank(501, 1, to('examPackage/examHistoryListPage/examHistoryListPage', 501)),
  overBank(501, 2, toBank(502)),
  overBank(501, 3, toCourses),
  overBank(501, 6, to('mainPackage/NewHomePage/NewCustomPage', interviewId)),
  overBank(502, 4, to('examPackage/priacticeDayListPage/priacticeDayListPage', 502)),
  overBank(504, 5, toBank(501)),
  overBank(504, 3, toCourses),
]
