import type { ClassContent, ProductDetail } from '@/common/api/productDetail'
import { ProductType, type Loose } from '@/common/api/records'
import type { Display, ShownPrice } from '@/common/product/productCards'
import { cannotPayOnIos, noIosPay } from '@/common/purchase/openOrderPage'
import { aboveZero, isFreePrice, isValue, unlessEmpty } from '@/common/utils/loose'

type Device = Pick<Display, 'isIos' | 'isIosPay'>

/** The main button. If the user isn't signed in, a tap opens the sign-in page. */
export function classButton(power: Loose, isLogin: boolean, device: Device) {
  if (isLogin && !isValue(power, 0)) return { text: '已购买', orders: false }
  if (isLogin && cannotPayOnIos(device)) return { text: noIosPay, orders: false }
  return { text: '立即抢购', orders: true }
}

/** The price of a product in a class. Unlike other prices, it has a currency sign on iOS, too. */
export function contentPrice({ sale_price, product }: ClassContent['content'], device: Device): ShownPrice | undefined {
  if (cannotPayOnIos(device) && !isValue(product?.product_type, ProductType.cartGoods)) return undefined
  if (unlessEmpty(sale_price) === undefined) return undefined
  return isFreePrice(sale_price) ? { sign: '', amount: '限免' } : { sign: '¥', amount: String(sale_price) }
}

export interface ContentTab {
  name: string
  product_type: number
}

export const descriptionTab: ContentTab = { name: '详情', product_type: 0 }

const kinds = [
  ['class_course_number', '课程', ProductType.course],
  ['class_tiku_number', '题库', ProductType.questionBank],
  ['class_live_number', '直播课', ProductType.liveCourse],
  ['class_tiji_number', '题集', ProductType.questionSet],
] as const

/** Returns the tabs after a load. Tabs are added but never removed, so that the open tab keeps its position. */
export function tabsAfterLoad(tabs: ContentTab[], product: Partial<ProductDetail>): ContentTab[] {
  if (!isValue(product.product_type, ProductType.class)) return tabs
  const added = kinds
    .filter(([count, , kind]) => aboveZero(product[count]) && !tabs.some((tab) => tab.product_type === kind))
    .map(([, name, product_type]) => ({ name, product_type }))
  return [...tabs, ...added]
}
