import type { SaleProduct } from '@/common/api/product'
import { ProductType } from '@/common/api/records'
import { goProduct } from '@/common/utils/goProduct'
import { isValue } from '@/common/utils/loose'
import { openDetail } from './openDetail'

export type Offer = SaleProduct & { name: string }

const { cartGoods, goods, course, class: classCourse, liveCourse, bundle, questionBank } = ProductType
const opened: number[] = [cartGoods, goods, course, classCourse, liveCourse, bundle, questionBank]

/** This is intended: the discount section opens fewer types of products than `goProduct`. A tap on the others does nothing. */
export const isInert = ({ product_type }: SaleProduct) => !opened.includes(Number(product_type))

/** For a question bank, opens the page that sells it. */
export const openDiscounted = ({ product_id: id, product_type }: SaleProduct) =>
  isValue(product_type, questionBank)
    ? openDetail('/pages/shopPackage/ShopDetailPage/QuestionDetailPage', { id })
    : goProduct(id, product_type)
