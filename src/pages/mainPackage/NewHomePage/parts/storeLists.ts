/*
 * Holds one opening function for each kind of menu entry. The default layout's menu looks up an
 * entry's type among these keys, and an entry without a match can't be tapped. So adding a key
 * here makes that kind tappable, and renaming one makes it inert.
 */
import { ProductType } from '@/common/api/records'
import { goPageWithLogin, goPageWithShareId, type PageParams } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/**
 * Returns a function, so that the page opens on the tap and not while the map is built.
 */
const page = (url: PagePath, params?: PageParams) => () => goPageWithShareId({ url, params: { ...params } })
/**
 * Tab pages are opened with the switchTab type and take no parameters here.
 */
const tab = (url: PagePath) => () => goPageWithShareId({ url, type: 'switchTab' })
/**
 * Course kinds share one list page, which gets the product type as its parameter.
 */
const courses = (product_type: number) => page('/pages/shopPackage/courseListPage/courseListPage', { product_type })

export const pointsCentre: PagePath = '/pages/userPackage/MyExchangeIntergal/MyExchangeIntergal'

/** Functions that open the lists of the store. The keys are the types of the entries in the default layout's menu. */
export const storeLists = {
  course: courses(ProductType.course),
  live: courses(ProductType.liveCourse),
  groupcourse: courses(ProductType.bundle),
  question: page('/pages/shopPackage/QuestionCenterPage/QuestionListPage', { id: 0, title: '题库' }),
  shop: tab('/pages/mainPackage/ShopCenterPage/ShopCenterPage'),
  article: tab('/pages/mainPackage/InformationCenterPage/InformationCenterPage'),
  // The key must stay spelled like the entry's type. This list alone opens through the login
  // variant.
  poiont_center: () => goPageWithLogin({ url: pointsCentre }),
  seckill: page('/pages/shopPackage/skillCenterPage/skillCenterPage'),
  discount: page('/pages/shopPackage/discountCenterPage/discountCenterPage'),
  coupon: page('/pages/shopPackage/couponCenterPage/couponCenterPage'),
  traincamp: page('/pages/shopPackage/trainCampListPage/trainCampListPage'),
  exam: page('/pages/otherPackage/examListPage/examListPage', { product_type: ProductType.exam }),
  clock: page('/pages/otherPackage/examListPage/examListPage', { product_type: ProductType.clockIn }),
  class: page('/pages/shopPackage/classListPage/classListPage'),
  assess: page('/pages/otherPackage/assessCenterPage/assessListPage'),
}
