import { ProductType, type ProductSummary } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

const pages: Record<number, PagePath | undefined> = {
  [ProductType.cartGoods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.course]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.class]: '/pages/shopPackage/ShopDetailPage/ClassDetailPage',
  [ProductType.questionBank]: '/pages/shopPackage/ShopDetailPage/QuestionDetailPage',
}

const pageOf = ({ product_type }: ProductSummary) => pages[Number(product_type)]

export const opensCouponGoods = (product: ProductSummary) => !!pageOf(product)

/**
 * Opens the product page of an item for which a coupon is valid, so that the user can buy it. A question bank opens its product
 * page, too, and not the question-bank tab. Other types of products open nothing.
 */
export function openCouponGoods(product: ProductSummary, go = goPageWithLogin) {
  const url = pageOf(product)
  if (url) return go({ url, params: { id: product.id } })
}
