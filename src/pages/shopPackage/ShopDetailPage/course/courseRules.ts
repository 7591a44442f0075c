import type { PriceQuote } from '@/common/api/order'
import type { ProductDetail } from '@/common/api/productDetail'
import { ProductType, type Loose, type ProductSpec } from '@/common/api/records'
import { noIosPay } from '@/common/purchase/openOrderPage'
import { isFreePrice, isOne, isValue, listOf } from '@/common/utils/loose'

const { cartGoods, course, liveCourse, bundle, questionSet } = ProductType

type Kind = { product_type?: Loose }

export const isCourse = ({ product_type }: Kind) => isValue(product_type, course)
export const isBundle = ({ product_type }: Kind) => isValue(product_type, bundle)
const isQuestionSet = ({ product_type }: Kind) => isValue(product_type, questionSet)
export const hasCatalogue = (product: Kind) => isCourse(product) || isQuestionSet(product)

const kindNames: Record<number, string> = { [liveCourse]: '直播课', [bundle]: '商品', [questionSet]: '题集' }

/** The tabs of the header, by the sections that they lead to. */
export const sectionsOf = (product: Kind, isShop: boolean) => ({
  product: kindNames[Number(product.product_type)] ?? '课程',
  ...(hasCatalogue(product) && { contents: '目录' }),
  description: '详情',
  ...(isShop && { notes: '须知' }),
})

/** What the global store knows of the phone and the tenant. */
interface Setting {
  isCollege: boolean
  isIos: boolean
  isIosPay: boolean
  systemInfos: { ios_need_address?: Loose; question_has_img?: Loose }
}

/** A tenant may sell his question sets without pictures. */
export const showsPictures = (product: Kind, { systemInfos }: Setting) =>
  !isQuestionSet(product) || isOne(systemInfos.question_has_img)

/** Holds for what is free too. */
export const isBarredOnIos = ({ isIos, isIosPay, systemInfos }: Setting) =>
  isIos && !isIosPay && isValue(systemInfos.ios_need_address, 0)

/** The regular price decides, also where a promotion's is shown. */
export const isFree = (spec: ProductSpec) => isFreePrice(spec.sale_price)

interface MainButton {
  text: string
  /** Without one the button is grey. */
  step?: 'buy' | 'lessons' | 'history' | 'chapters'
}

/** Each step sends a visitor to sign in first. */
export function mainButton(
  product: Kind & Pick<ProductDetail, 'power'>,
  spec: ProductSpec | undefined,
  isLogin: boolean,
  setting: Setting,
): MainButton {
  if (setting.isCollege) return { text: '去学习', step: 'chapters' }
  if (!isLogin) return { text: '立即抢购', step: 'buy' }
  if (Number(product.power)) {
    return isQuestionSet(product) ? { text: '查看答题记录', step: 'history' } : { text: '去学习', step: 'lessons' }
  }
  // a bundle keeps its button, and is refused at the tap
  if (isBarredOnIos(setting) && !isBundle(product)) return { text: noIosPay }
  if (!spec) return { text: '暂不可购买' }
  return { text: isFree(spec) ? '免费领取' : '立即抢购', step: 'buy' }
}

/** A bundle with goods in it is ordered as goods, so that the order page asks where to send them. */
export function orderType(product: Kind, quote?: PriceQuote) {
  const holdsGoods = listOf(quote?.detail_specs).some((entry) => isValue(entry.product?.product_type, cartGoods))
  return isBundle(product) && holdsGoods ? cartGoods : product.product_type!
}
