import type { SaleProduct } from '@/common/api/product'
import { ProductType } from '@/common/api/records'
import { goProduct } from '@/common/utils/goProduct'
import { openDetail } from './openDetail'

export type Offer = SaleProduct & { name: string }

const { cartGoods, goods, course, class: classCourse, liveCourse, bundle, questionBank } = ProductType
const opened: number[] = [cartGoods, goods, course, classCourse, liveCourse, bundle]

/** The discount section opens fewer kinds than `goProduct`, and of a bank the page that sells it. */
export async function openDiscounted({ product_id: id, product_type }: SaleProduct) {
  const type = Number(product_type)
  if (opened.includes(type)) await goProduct(id, type)
  else if (type === questionBank) await openDetail('QuestionDetailPage', { id })
}
