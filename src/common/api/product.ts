import { family, type Untyped } from './endpoint'
import type { Loose, Paging, ProductSummary, WatermarkRecord } from './records'

/** A tree has two levels. */
export interface ProductCategory {
  id: number
  name: string
  children?: ProductCategory[]
}

export interface ProductPaths {
  '/product/list': (sent: Paging & { product_type: Loose; keyword?: string }) => ProductSummary[]
  /** `product_type` is the kind of the tree, which the server numbers otherwise than products: 4 for question banks. */
  '/product/category': (sent: { product_type: Loose }) => ProductCategory[]
  '/product/detail': Untyped
  '/product/recommend': Untyped
  '/product/courseCata': Untyped
  /** The questions of a course's question set. */
  '/product/sourceList': (sent: { cata_id?: Loose; product_id?: Loose }) => number[]
  '/product/classCourse': Untyped
  '/product/sales': Untyped
  '/product/createPoster': Untyped
  '/product/buyLog': Untyped
  '/product/shareInfo': Untyped
  '/product/getFreePower': Untyped
  '/product/getWatermark': (sent: { product_id?: Loose }) => WatermarkRecord
  '/product/getMultiItemProduct': Untyped
}

const endpoint = family<ProductPaths>()

export const apiProductList = endpoint('/product/list', { login: false })
export const apiProductCategory = endpoint('/product/category', { login: false })
export const apiProductDetail = endpoint('/product/detail', { login: false })
export const apiProductRecommend = endpoint('/product/recommend', { login: false })
export const apiProductCourseCata = endpoint('/product/courseCata', { login: false })
export const apiProductSourceList = endpoint('/product/sourceList', { login: false })
export const apiProductClassCourse = endpoint('/product/classCourse')
export const apiProductSales = endpoint('/product/sales', { login: false })
export const apiProductCreatePoster = endpoint('/product/createPoster')
export const apiProductBuyLog = endpoint('/product/buyLog', { login: false })
export const apiProductShareInfo = endpoint('/product/shareInfo', { login: false })
export const apiProductGetFreePower = endpoint('/product/getFreePower')
export const apiProductGetWatermark = endpoint('/product/getWatermark', { login: false })
export const apiProductGetMultiItemProduct = endpoint('/product/getMultiItemProduct', { login: false })
