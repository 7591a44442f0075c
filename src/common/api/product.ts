import { family, type CallOptions, type Untyped } from './endpoint'
import type { Loose, Paging, ProductSpec, ProductSummary, WatermarkRecord } from './records'

/** A tree has two levels. */
export interface ProductCategory {
  id: number
  name: string
  children?: ProductCategory[]
}

/** The server numbers its category trees otherwise than products. Live courses share the courses' tree. */
export const CategoryKind = { course: 2, class: 3, questionBank: 4, goods: 5, bundle: 8 } as const

/** "choosecat" is no order: it is sent while the category drawer is open. */
export type SortType = 'sort' | 'create_time' | 'real_sales' | 'sort_price' | 'choosecat'

export interface ProductListQuery extends Paging {
  product_type?: Loose
  /** A first-level category; "" for none. */
  cate_id?: Loose
  /** A second-level category; 0 for none. */
  sub_cate_id?: Loose
  keyword?: string
  sortType?: SortType
  /** The direction of sales and price. */
  pricesort?: 'asc' | 'desc'
}

/** `str` says what the buyer did, and follows his name. */
export interface BuyLogEntry {
  avatar: string
  nickname: string
  str: string
  num: Loose
  time: string
}

/** Goods that share their multi-item rules, and how many pieces the user has in his cart. */
export interface MultiItemZone {
  list: (ProductSummary & { specs?: ProductSpec[] })[]
  cartnum: Loose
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

/** The discount pages open its `id`, the home tab its `product_id`. */
export interface DiscountedProduct extends SaleProduct {
  id: number
  name: string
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
  goods?: { id: number; product: DiscountedProduct }[]
}

export interface ProductPaths {
  '/product/list': (sent: ProductListQuery) => ProductSummary[]
  /** `product_type` is a CategoryKind. */
  '/product/category': (sent: { product_type: Loose }) => ProductCategory[]
  '/product/detail': Untyped
  /** `id` is the product that they are to stand beside. */
  '/product/recommend': (sent: { count: number; product_type?: Loose; id?: Loose }) => ProductSummary[]
  '/product/courseCata': Untyped
  /** The questions of a course's question set. */
  '/product/sourceList': (sent: { cata_id?: Loose; product_id?: Loose }) => number[]
  '/product/classCourse': Untyped
  '/product/sales': (sent: { type: 'seckill' | 'limit_discount' }) => SeckillItem[] | DiscountActivity[]
  '/product/createPoster': Untyped
  '/product/buyLog': (sent: Paging & { product_id?: Loose; type: 'buy' | 'barrage' }) => BuyLogEntry[]
  '/product/shareInfo': Untyped
  '/product/getFreePower': Untyped
  '/product/getWatermark': (sent: { product_id?: Loose }) => WatermarkRecord
  '/product/getMultiItemProduct': (sent: { product_id?: Loose }) => MultiItemZone
}

const endpoint = family<ProductPaths>()

interface ApiProductSales {
  (sent: { type: 'seckill' }, once?: CallOptions): Promise<SeckillItem[]>
  (sent: { type: 'limit_discount' }, once?: CallOptions): Promise<DiscountActivity[]>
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
