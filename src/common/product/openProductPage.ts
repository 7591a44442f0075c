import { ProductType, type ProductSummary } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { atCode } from '@/common/utils/loose'
import type { PagePath } from '@/routes'

/** The page on which the user can buy a product of each type. With `undefined`, the product opens nothing. */
export const productPages: Record<ProductType, PagePath | undefined> = {
  [ProductType.cartGoods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.goods]: undefined,
  [ProductType.course]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.class]: '/pages/shopPackage/ShopDetailPage/ClassDetailPage',
  [ProductType.questionBank]: '/pages/shopPackage/ShopDetailPage/QuestionDetailPage',
  [ProductType.liveCourse]: undefined,
  [ProductType.bundle]: undefined,
  [ProductType.questionSet]: undefined,
  [ProductType.trainingCamp]: undefined,
  [ProductType.exam]: undefined,
  [ProductType.clockIn]: undefined,
  [ProductType.assessment]: undefined,
}

const pageOf = ({ product_type }: ProductSummary) => atCode(productPages, product_type)

export const hasProductPage = (product: ProductSummary) => !!pageOf(product)

/**
 * Opens the page on which the user can buy a product: what a coupon is valid for, or what is recommended below a shipment. Unlike
 * `goProduct`, it opens the product page of a question bank, and not the question-bank tab.
 */
export function openProductPage(product: ProductSummary, go = goPageWithLogin) {
  const url = pageOf(product)
  if (url) return go({ url, params: { id: product.id } })
}
