import { ProductType, type ProductSummary } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'

const pages: Record<number, string | undefined> = {
  [ProductType.cartGoods]: 'GoodsDetailPage',
  [ProductType.course]: 'ShopDetailPage',
  [ProductType.class]: 'ClassDetailPage',
  [ProductType.questionBank]: 'QuestionDetailPage',
}

const pageOf = ({ product_type }: ProductSummary) => pages[Number(product_type)]

export const opensCouponGoods = (product: ProductSummary) => !!pageOf(product)

/** Opens what a coupon holds for, to be bought: a question bank has its product page here. Other kinds open nothing. */
export function openCouponGoods(product: ProductSummary, go = goPageWithLogin) {
  const page = pageOf(product)
  if (page) return go({ url: `/pages/shopPackage/ShopDetailPage/${page}`, params: { id: product.id } })
}
