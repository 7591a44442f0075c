/*
 * Maps menu words to functions that each open one page of the store. Small helpers build these
 * functions: one for ordinary pages with parameters, one for tab pages and one for course lists
 * that differ only in product type. Building the map opens nothing; navigation starts when an
 * entry is called.
 */
import { ProductType } from '@/common/api/records'
import { goPageWithLogin, goPageWithShareId, type PageParams } from '@/common/utils/goPage'

/**
 * The parameters are copied at each call, so navigation never receives the object shared by all
 * calls.
 */
const page = (path: string, params?: PageParams) => () =>
  goPageWithShareId({ url: `/pages/${path}`, params: { ...params } })
/**
 * The name is both folder and file: "ShopCenterPage" gives
 * /pages/mainPackage/ShopCenterPage/ShopCenterPage.
 */
const tab = (name: string) => () => goPageWithShareId({ url: `/pages/mainPackage/${name}/${name}`, type: 'switchTab' })
const courses = (product_type: number) => page('shopPackage/courseListPage/courseListPage', { product_type })

export const pointsCentre = '/pages/userPackage/MyExchangeIntergal/MyExchangeIntergal'

/** The ways to the store's shelves, by the words that the entries of the default layout's menu have for them. */
export const shelves = {
  course: courses(ProductType.course),
  live: courses(ProductType.liveCourse),
  groupcourse: courses(ProductType.bundle),
  question: page('shopPackage/QuestionCenterPage/QuestionListPage', { id: 0, title: '题库' }),
  shop: tab('ShopCenterPage'),
  article: tab('InformationCenterPage'),
  poiont_center: () => goPageWithLogin({ url: pointsCentre }),
  seckill: page('shopPackage/skillCenterPage/skillCenterPage'),
  discount: page('shopPackage/discountCenterPage/discountCenterPage'),
  coupon: page('shopPackage/couponCenterPage/couponCenterPage'),
  traincamp: page('shopPackage/trainCampListPage/trainCampListPage'),
  exam: page('otherPackage/examListPage/examListPage', { product_type: ProductType.exam }),
  clock: page('otherPackage/examListPage/examListPage', { product_type: ProductType.clockIn }),
  class: page('shopPackage/classListPage/classListPage'),
  assess: page('otherPackage/assessCenterPage/assessListPage'),
}
