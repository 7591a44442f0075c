import type { Loose } from '@/common/api/records'
import { goPageWithShareId, type PageParams } from './goPage'
import { ProductType } from './goProduct'

const course = (id: Loose, product_type: number): [string, PageParams] => [
  '/pages/shopPackage/courseListPage/courseListPage',
  { sub_cate_id: id, product_type },
]

const listings: Record<number, (id: Loose, title: string) => [url: string, params: PageParams]> = {
  [ProductType.cartGoods]: (id, title) => [
    '/pages/shopPackage/classificationSecond/classificationSecond',
    { id, title, product_type: ProductType.cartGoods },
  ],
  [ProductType.course]: (id) => course(id, ProductType.course),
  [ProductType.liveCourse]: (id) => course(id, ProductType.liveCourse),
  [ProductType.class]: (id) => ['/pages/shopPackage/classListPage/classListPage', { sub_cate_id: id }],
  [ProductType.questionBank]: (id, title) => [
    '/pages/shopPackage/QuestionCenterPage/QuestionListPage',
    { id, title },
  ],
}

/** Opens the listing of a category. Kinds without one open nothing. */
export function goCategoryPage(id: Loose, product_type: Loose, title: string) {
  console.info(`${id}|${product_type}`)
  const listing = listings[Number(product_type)]?.(id, title)
  if (listing) goPageWithShareId({ url: listing[0], params: listing[1] })
}
