import type { ProductDetail, ProductTask } from '@/common/api/productDetail'
import { ProductType } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'
import { isValue, listOf } from '@/common/utils/loose'

export const tasksOf = (product: ProductDetail) => [...listOf(product.task_clock), ...listOf(product.task_exams)]

export function openTask(task: ProductTask, product: ProductDetail) {
  const url = isValue(task.product?.product_type, ProductType.exam)
    ? '/pages/otherPackage/examDetailPage/examDetailPage'
    : '/pages/otherPackage/clockDetailPage/clockDetailPage'
  const params = { id: task.product_id, link_product_id: product.id }
  return goPageWithShareId({ url, params })
}
