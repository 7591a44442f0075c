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

export const hasProductPage = (product: ProductSummary) => !!pageOf(product)

/**
 * Opens the page on which the user can buy a product: what a coupon is valid for, or what is recommended below a shipment. Unlike
 * `goProduct`, it opens the product page of a question bank, and not the question-bank tab. Other types of products open nothing.
 */
export function openProductPage(product: ProductSummary, go = goPageWithLogin) {
  const url = pageOf(product)
  if (url) return go({ url, params: { id: product.id } })
}
