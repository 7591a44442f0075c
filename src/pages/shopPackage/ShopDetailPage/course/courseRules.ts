import type { PriceQuote } from '@/common/api/order'
import type { ProductDetail } from '@/common/api/productDetail'
import { ProductType, type Loose, type ProductSpec } from '@/common/api/records'
import { cannotPayOnIos, noIosPay } from '@/common/purchase/openOrderPage'
import { isFreePrice, isOne, isValue, listOf } from '@/common/utils/loose'

const { cartGoods, course, liveCourse, bundle, questionSet } = ProductType

type Kind = { product_type?: Loose }

export const isCourse = ({ product_type }: Kind) => isValue(product_type, course)
export const isBundle = ({ product_type }: Kind) => isValue(product_type, bundle)
const isQuestionSet = ({ product_type }: Kind) => isValue(product_type, questionSet)
export const hasCatalogue = (product: Kind) => isCourse(product) || isQuestionSet(product)

const kindNames: Record<number, string> = { [liveCourse]: '直播课', [bundle]: '商品', [questionSet]: '题集' }

/** The text of each tab in the header, by the name of the section that the tab scrolls to. */
export const sectionsOf = (product: Kind, isShop: boolean) => ({
  product: kindNames[Number(product.product_type)] ?? '课程',
  ...(hasCatalogue(product) && { contents: '目录' }),
  description: '详情',
  ...(isShop && { notes: '须知' }),
})

/** The fields of the global store that these rules read. */
interface Setting {
  isCollege: boolean
  isIos: boolean
  isIosPay: boolean
  systemInfos: { ios_need_address?: Loose; question_has_img?: Loose }
}

/** The tenant can switch off the pictures of question sets. */
export const showsPictures = (product: Kind, { systemInfos }: Setting) =>
  !isQuestionSet(product) || isOne(systemInfos.question_has_img)

/** Whether the user can't buy on this device. This includes free products, which is intended. */
export const isRefusedOnIos = (setting: Setting) =>
  cannotPayOnIos(setting) && isValue(setting.systemInfos.ios_need_address, 0)

/** The regular price decides, even if the page shows the price of a promotion. */
export const isFree = (spec: ProductSpec) => isFreePrice(spec.sale_price)

interface MainButton {
  text: string
  /** What a tap starts. Without a step, the button is grey. */
  step?: 'buy' | 'lessons' | 'history' | 'chapters'
}

/** The main button. If the user isn't signed in, each step opens the sign-in page first. */
export function mainButton(
  product: Kind & Pick<ProductDetail, 'power'>,
  spec: ProductSpec | undefined,
  isLogin: boolean,
  setting: Setting,
): MainButton {
  // This is intended: in a college, every kind of product opens `questionSetListPage`.
  if (setting.isCollege) return { text: '去学习', step: 'chapters' }
  if (!isLogin) return { text: '立即抢购', step: 'buy' }
  if (Number(product.power)) {
    return isQuestionSet(product) ? { text: '查看答题记录', step: 'history' } : { text: '去学习', step: 'lessons' }
  }
  // A bundle keeps its button. If the user taps it, an error says that they can't pay on iOS.
  if (isRefusedOnIos(setting) && !isBundle(product)) return { text: noIosPay }
  if (!spec) return { text: '暂不可购买' }
  return { text: isFree(spec) ? '免费领取' : '立即抢购', step: 'buy' }
}

/** A bundle that contains goods is ordered as goods, so that the order page asks for an address. */
export function orderType(product: Kind, quote?: PriceQuote) {
  const holdsGoods = listOf(quote?.detail_specs).some((entry) => isValue(entry.product?.product_type, cartGoods))
  return isBundle(product) && holdsGoods ? cartGoods : product.product_type!
}
