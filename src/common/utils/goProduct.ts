import { ProductType, type Loose } from '@/common/api/records'
import { openBank } from '@/common/bank/openBank'
import { goPageWithShareId } from './goPage'

const detailPages: Record<number, string> = {
  [ProductType.cartGoods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.goods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.course]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.class]: '/pages/shopPackage/ShopDetailPage/ClassDetailPage',
  [ProductType.liveCourse]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.bundle]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.questionSet]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.trainingCamp]: '/pages/shopPackage/ShopDetailPage/TrainingCampPage',
  [ProductType.exam]: '/pages/otherPackage/examDetailPage/examDetailPage',
  [ProductType.clockIn]: '/pages/otherPackage/clockDetailPage/clockDetailPage',
  [ProductType.assessment]: '/pages/otherPackage/assessCenterPage/assessDetailPage',
}

/** Opens a product by its kind, and ends when its page is there. Kinds that the app doesn't know open nothing. */
export async function goProduct(id: Loose, product_type: Loose) {
  console.info(`${id}|${product_type}`)
  const url = detailPages[Number(product_type)]
  if (url) await goPageWithShareId({ url, params: { id } })
  else if (Number(product_type) === ProductType.questionBank) await openBank(id)
}
