import { ProductType, type Loose } from '@/common/api/records'
import { goPageWithShareId, type PageParams } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

const open = (url: PagePath, params: PageParams) => goPageWithShareId({ url, params })

/** Opens the product list of a category. Does nothing for a product type without such a list. */
export async function goCategoryPage(id: Loose, product_type: Loose, title: string) {
  console.info(`${id}|${product_type}`)
  switch (Number(product_type)) {
    case ProductType.cartGoods:
      return open('/pages/shopPackage/classificationSecond/classificationSecond', { id, title, product_type })
    case ProductType.course:
    case ProductType.liveCourse:
      return open('/pages/shopPackage/courseListPage/courseListPage', { sub_cate_id: id, product_type })
    case ProductType.class:
      return open('/pages/shopPackage/classListPage/classListPage', { sub_cate_id: id })
    case ProductType.questionBank:
      return open('/pages/shopPackage/QuestionCenterPage/QuestionListPage', { id, title })
  }
}
