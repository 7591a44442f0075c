import { goMemberCentre } from '@/common/member/goMemberCentre'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { goService } from '@/common/utils/goService'
import type { PagePath } from '@/routes'
import { settings } from '@/settings'

/**
 * The entries of the tab "我的". For a shop, the server sends the "学习服务". The tab of a booking tenant has its own entries in
 * `learner/learnerEntries.ts`.
 */

/** An icon with a label, and what a tap on it opens. */
export interface Entry {
  label: string
  picture: string
  open: () => void
}

type Row = [label: string, picture: string, url: PagePath, params?: PageParams]

export const picture = (name: string) => `${settings.assetServer}frontweb/${name}.png`

export const openPage = (url: PagePath, params?: PageParams) => goPageWithLogin({ url, params: { ...params } })

export const openPoints = () => openPage('/pages/userPackage/MyExchangeIntergal/MyExchangeIntergal')

const toEntry = ([label, name, url, params]: Row): Entry => ({
  label,
  picture: picture(name),
  open: () => openPage(url, params),
})

const orderRows: Row[] = [
  ['订单', 'common/user/icon_order', '/pages/userPackage/MyOrderListPage/MyOrderListPage', { status: 'all' }],
  ['赠品', 'common/user/icon_gift', '/pages/userPackage/MyGiftPage/MyGiftPage'],
  ['优惠券', 'common/user/icon_coupon', '/pages/userPackage/MyCouponPage/MyCouponPage'],
  ['地址', 'common/user/icon_addr', '/pages/userPackage/MyAddressListPage/MyAddressListPage'],
]

const collegeRows: Row[] = [
  ['课程', 'icon_m_kc', '/pages/shopPackage/courseListPage/courseListPage'],
  ['题库', 'icon_m_tk', '/pages/shopPackage/QuestionCenterPage/QuestionListPage'],
  ['训练营', 'index/icon_20', '/pages/shopPackage/trainCampListPage/trainCampListPage'],
  ['证书', 'icon_m_cert', '/pages/userPackage/MyCertsPage/MyCertsPage'],
  ['收藏', 'icon_m_colls', '/pages/userPackage/MyCollectListPage/MyCollectListPage'],
  ['考试', 'index/icon_exam_index', '/pages/otherPackage/examListPage/examListPage'],
  ['打卡', 'index/icon_clock_index', '/pages/otherPackage/clockListPage/clockListPage'],
  ['测评', 'icon_assess', '/pages/otherPackage/assessCenterPage/assessListPage'],
]

export const orderEntries = orderRows.map(toEntry)
export const collegeServices = collegeRows.map(toEntry)

const booking = toEntry([
  '我要约课',
  'common/user/icon_yueke',
  '/pages/schedulePackage/appointmentCenterPage/appointmentCenterPage',
])
const members = { label: '会员中心', picture: picture('common/user/icon_center'), open: () => goMemberCentre() }
const wallet = toEntry(['会员储值', 'common/user/icon_chuzhi', '/pages/userPackage/MyWallet/MyWallet'])
const service = { label: '我的客服', picture: picture('common/user/icon_tel'), open: goService }
const about = toEntry([
  '关于我们',
  'common/user/icon_us',
  '/pages/userPackage/MyAboutPage/MyAboutPage',
  { title: '关于我们', keytype: 'about_us' },
])
const feedback = toEntry(['意见反馈', 'common/user/icon_feedback', '/pages/userPackage/MyFeedbackPage/MyFeedformPage'])

interface Offered {
  isShop: boolean
  canBook: boolean
  hasLevels: boolean
  hasPackages: boolean
}

/** The entries below "常用功能". They depend on what the tenant offers. */
export const commonEntries = ({ isShop, canBook, hasLevels, hasPackages }: Offered): Entry[] => [
  ...(canBook ? [booking] : []),
  ...(isShop && hasLevels ? [members] : []),
  ...(isShop && hasPackages ? [wallet] : []),
  ...(isShop ? [service] : []),
  about,
  feedback,
]
