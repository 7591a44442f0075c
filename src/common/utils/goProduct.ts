import { ProductType, type Loose } from '@/common/api/records'
import { openBank } from '@/common/bank/openBank'
import type { PagePath } from '@/routes'
import { goPageWithShareId } from './goPage'
import { atCode } from './loose'

const detailPage = (url: PagePath) => (id: Loose) => goPageWithShareId({ url, params: { id } })

const openers: Record<ProductType, (id: Loose) => Promise<unknown>> = {
  [ProductType.cartGoods]: detailPage('/pages/shopPackage/ShopDetailPage/GoodsDetailPage'),
  [ProductType.goods]: detailPage('/pages/shopPackage/ShopDetailPage/GoodsDetailPage'),
  [ProductType.course]: detailPage('/pages/shopPackage/ShopDetailPage/ShopDetailPage'),
  [ProductType.class]: detailPage('/pages/shopPackage/ShopDetailPage/ClassDetailPage'),
  [ProductType.questionBank]: openBank,
  [ProductType.liveCourse]: detailPage('/pages/shopPackage/ShopDetailPage/ShopDetailPage'),
  [ProductType.bundle]: detailPage('/pages/shopPackage/ShopDetailPage/ShopDetailPage'),
  [ProductType.questionSet]: detailPage('/pages/shopPackage/ShopDetailPage/ShopDetailPage'),
  [ProductType.trainingCamp]: detailPage('/pages/shopPackage/ShopDetailPage/TrainingCampPage'),
  [ProductType.exam]: detailPage('/pages/otherPackage/examDetailPage/examDetailPage'),
  [ProductType.clockIn]: detailPage('/pages/otherPackage/clockDetailPage/clockDetailPage'),
  [ProductType.assessment]: detailPage('/pages/otherPackage/assessCenterPage/assessDetailPage'),
}

/** Opens the page of a product, and resolves when it is shown. An unknown `product_type` opens nothing. */
export async function goProduct(id: Loose, product_type: Loose) {
  console.info(`${id}|${product_type}`)
  await atCode(openers, product_type)?.(id)
}
