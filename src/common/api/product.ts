import { family, type Untyped } from './endpoint'
import type { Loose, Paging, ProductSummary, WatermarkRecord } from './records'

/** A tree has two levels. */
export interface ProductCategory {
  id: number
  name: string
  children?: ProductCategory[]
}

/** A product at a lowered price. `diff_price` is what it saves. */
export interface SaleProduct extends Pick<ProductSummary, 'img' | 'product_type' | 'product_type_name' | 'sale_price'> {
  product_id: number
  original_price: Loose
  diff_price: Loose
}

export interface SeckillItem extends SaleProduct {
  product_name: string
  price: Loose
  stock_num: Loose
  /** In seconds since the epoch, as all ends of sales are. */
  end_time: number
}

export interface SalePeriod {
  time: string
  /** 1 under way, 2 to come, otherwise over. */
  type: Loose
  discount?: Loose
  end: number
}

export interface DiscountActivity {
  sub_title: string
  /** 1 runs until `end_time`; any other is divided into periods. */
  type: Loose
  end_time: number
  period_time_attr: SalePeriod[]
  goods?: { id: number; product: SaleProduct & { id: number; name: string } }[]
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
  '/product/sales': (sent: { type: 'seckill' | 'limit_discount' }) => SeckillItem[] | DiscountActivity[]
  '/product/createPoster': Untyped
  '/product/buyLog': Untyped
  '/product/shareInfo': Untyped
  '/product/getFreePower': Untyped
  '/product/getWatermark': (sent: { product_id?: Loose }) => WatermarkRecord
  '/product/getMultiItemProduct': Untyped
}

const endpoint = family<ProductPaths>()

interface ApiProductSales {
  (sent: { type: 'seckill' }, once?: { mask?: boolean }): Promise<SeckillItem[]>
  (sent: { type: 'limit_discount' }, once?: { mask?: boolean }): Promise<DiscountActivity[]>
}

export const apiProductList = endpoint('/product/list', { login: false })
export const apiProductCategory = endpoint('/product/category', { login: false })
export const apiProductDetail = endpoint('/product/detail', { login: false })
export const apiProductRecommend = endpoint('/product/recommend', { login: false })
export const apiProductCourseCata = endpoint('/product/courseCata', { login: false })
export const apiProductSourceList = endpoint('/product/sourceList', { login: false })
export const apiProductClassCourse = endpoint('/product/classCourse')
export const apiProductSales = endpoint('/product/sales', { login: false }) as ApiProductSales
export const apiProductCreatePoster = endpoint('/product/createPoster')
export const apiProductBuyLog = endpoint('/product/buyLog', { login: false })
export const apiProductShareInfo = endpoint('/product/shareInfo', { login: false })
export const apiProductGetFreePower = endpoint('/product/getFreePower')
export const apiProductGetWatermark = endpoint('/product/getWatermark', { login: false })
export const apiProductGetMultiItemProduct = endpoint('/product/getMultiItemProduct', { login: false })
