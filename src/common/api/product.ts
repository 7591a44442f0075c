import { family, type CallOptions } from './endpoint'
import type { CatalogChapter, CatalogLesson, ClassContent, ProductDetail } from './productDetail'
import type { Loose, Paging, ProductSpec, ProductSummary, WatermarkRecord } from './records'

/** A category in a tree with two levels. */
export interface ProductCategory {
  id: number
  name: string
  children?: ProductCategory[]
}

/** The server's codes for the category trees. They differ from ProductType. Live courses are in the tree of the courses. */
export const CategoryKind = { course: 2, class: 3, questionBank: 4, goods: 5, bundle: 8 } as const

/** "choosecat" isn't a sort order. It is sent while the category drawer is open. */
export type SortType = 'sort' | 'create_time' | 'real_sales' | 'sort_price' | 'choosecat'

export interface ProductListQuery extends Paging {
  product_type?: Loose
  /** A first-level category; "" for none. */
  cate_id?: Loose
  /** A second-level category; 0 for none. */
  sub_cate_id?: Loose
  keyword?: string
  sortType?: SortType
  /** The direction if the list is sorted by sales or price. */
  pricesort?: 'asc' | 'desc'
}

/** `str` says what the buyer did. The page shows it after their name. */
export interface BuyLogEntry {
  avatar: string
  nickname: string
  str: string
  num: Loose
  time: string
}

/** The goods with the same multi-item rules, and how many pieces the user has in the cart. */
export interface MultiItemZone {
  list: (ProductSummary & { specs?: ProductSpec[] })[]
  cartnum: Loose
}

/** A product at a reduced price. `diff_price` is how much the user saves. */
export interface SaleProduct extends Pick<ProductSummary, 'img' | 'product_type' | 'product_type_name' | 'sale_price'> {
  product_id: number
  original_price: Loose
  diff_price: Loose
}

export interface SeckillItem extends SaleProduct {
  product_name: string
  price: Loose
  stock_num: Loose
  /** In seconds since 1970, like the end of every sale. */
  end_time: number
}

/** The discount pages open the product by its `id`, the home tab by its `product_id`. */
export interface DiscountedProduct extends SaleProduct {
  id: number
  name: string
}

export interface SalePeriod {
  time: string
  /** 1: running, 2: not started yet, otherwise: over. */
  type: Loose
  discount?: Loose
  end: number
}

export interface DiscountActivity {
  sub_title: string
  /** 1: the activity runs until `end_time`. Otherwise it is divided into periods. */
  type: Loose
  end_time: number
  period_time_attr: SalePeriod[]
  goods?: { id: number; product: DiscountedProduct }[]
}

interface Chapter {
  product_id?: Loose
  cata_id?: Loose
}

export interface ProductPaths {
  '/product/list': (sent: ProductListQuery) => ProductSummary[]
  /** `product_type` is a CategoryKind. */
  '/product/category': (sent: { product_type: Loose }) => ProductCategory[]
  /** `work_act_id` is the join-the-group activity for which the page was opened, or "". */
  '/product/detail': (sent: { id?: Loose; work_act_id?: Loose }) => ProductDetail
  /** `id` is the product whose page shows the recommendations. */
  '/product/recommend': (sent: { count: number; product_type?: Loose; id?: Loose }) => ProductSummary[]
  '/product/courseCata': (sent: Paging & { id: Loose }) => CatalogChapter[]
  /**
   * With `page`, returns the lessons of a chapter, or those outside all chapters. Without it, returns the questions of a chapter
   * in a question set.
   */
  '/product/sourceList': (sent: Paging & Chapter) => CatalogLesson[] | number[]
  '/product/classCourse': (sent: Paging & { id?: Loose; product_type: Loose }) => ClassContent[]
  '/product/sales': (sent: { type: 'seckill' | 'limit_discount' }) => SeckillItem[] | DiscountActivity[]
  /** Returns the address of the picture. `type` 0: a product, 1: goods for points, 2: a coupon that is sold. */
  '/product/createPoster': (sent: { product_id: Loose; type?: number }) => string
  '/product/buyLog': (sent: Paging & { product_id?: Loose; type: 'buy' | 'barrage' }) => BuyLogEntry[]
  /** `type` has the codes of `/product/createPoster`. */
  '/product/shareInfo': (sent: { id?: Loose; type?: number }) => { title: string; img: string }
  /** `attr_id` is the period of a training camp. */
  '/product/getFreePower': (sent: { product_id?: Loose; attr_id?: Loose; work_act_id?: Loose }) => boolean
  '/product/getWatermark': (sent: { product_id?: Loose }) => WatermarkRecord
  '/product/getMultiItemProduct': (sent: { product_id?: Loose }) => MultiItemZone
}

const endpoint = family<ProductPaths>()

interface ApiProductSourceList {
  (sent: Chapter & Required<Paging>, options?: CallOptions): Promise<CatalogLesson[]>
  (sent: Chapter): Promise<number[]>
}

interface ApiProductSales {
  (sent: { type: 'seckill' }, options?: CallOptions): Promise<SeckillItem[]>
  (sent: { type: 'limit_discount' }, options?: CallOptions): Promise<DiscountActivity[]>
}

export const apiProductList = endpoint('/product/list', { login: false })
export const apiProductCategory = endpoint('/product/category', { login: false })
export const apiProductDetail = endpoint('/product/detail', { login: false })
export const apiProductRecommend = endpoint('/product/recommend', { login: false })
export const apiProductCourseCata = endpoint('/product/courseCata', { login: false })
export const apiProductSourceList = endpoint('/product/sourceList', { login: false }) as ApiProductSourceList
export const apiProductClassCourse = endpoint('/product/classCourse')
export const apiProductSales = endpoint('/product/sales', { login: false }) as ApiProductSales
export const apiProductCreatePoster = endpoint('/product/createPoster')
export const apiProductBuyLog = endpoint('/product/buyLog', { login: false })
export const apiProductShareInfo = endpoint('/product/shareInfo', { login: false })
export const apiProductGetFreePower = endpoint('/product/getFreePower', { changes: true })
export const apiProductGetWatermark = endpoint('/product/getWatermark', { login: false })
export const apiProductGetMultiItemProduct = endpoint('/product/getMultiItemProduct', { login: false })
