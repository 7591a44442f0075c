import type { IntegralTask } from '../../src/common/api/IntegralCenter'
import type { IntegralProductSummary, PointsItem } from '../../src/common/api/IntegralProduct'
import type { MultiItemRule, ProductSummary } from '../../src/common/api/records'

/** A variant of a product: an edition of goods, a period of a camp, or a duration of anything else. */
export interface Specification {
  id: number
  name: string
  /** In yuan, before any reduction. */
  price: number
  /** How many days the buyer may study. Goods have none. */
  days?: number
  /** In how many days a camp's period begins. */
  opensIn?: number
  /** The ids of the products in a bundle. */
  contents?: number[]
}

/** Takes `off` yuan from each specification. `type` is 1 for a limited-time discount, 2 for a seckill. */
export interface Promotion {
  type: 1 | 2
  off: number
  name: string
  /** It ends at midnight after this many days. Without `days`, it is an hourly sale, and ends with the current period. */
  days?: number
}

/** What reduces the price of a product. */
export interface Terms {
  promotion?: Promotion
  /** The rules of its multi-item zone. All goods of a zone have the same array object. */
  zone?: MultiItemRule[]
}

/** What a product's detail page shows in addition to the product's row in a list. */
export interface Showcase {
  pictures: string[]
  video?: string
  /** Rich text. */
  content: string
  subtitle: string
  tags: string[]
  /** The exams and clock-in products that buyers can do after the course, with their reduced prices. */
  tasks: { product: number; price: number }[]
  isExclusive: boolean
  /** The tenant is still adding lessons. */
  isGrowing: boolean
}

/** Until its last day, a user who opens its link gets the product for free. */
export interface Giveaway {
  id: number
  product: number
  name: string
  lastDay: string
}

/** A product with the data that only the server has. */
export interface Ware extends Terms {
  id: number
  product: ProductSummary
  /** The ids of its category and of that category's parent. */
  categories: number[]
  specs: Specification[]
  /** The ids of the products that the buyer gets as gifts. */
  gifts: number[]
  /** The ids of the products that a class consists of. */
  parts: number[]
  /** The ids of the products whose owners may use this one for free. */
  linked: number[]
  showcase: Showcase
}

/** Something that users can get for points. */
export interface PointsGoods extends PointsItem, IntegralProductSummary {
  integral: number
  stock_num: number
  exchange_limit: number
  /** The id of the product, coupon or member level that the user gets. */
  gives: number
  /** How many days of membership one piece gives. */
  days?: number
}

/** A task that earns points. `source` is the code of what the user must do; `qr_code` is the code to scan. */
export interface PointsTask extends Pick<IntegralTask, 'name' | 'desc'> {
  id: number
  source: number
  integral: number
  isDaily: boolean
  qr_code?: string
}

/** A specification in a user's cart, with the number of pieces. */
export interface CartEntry {
  id: number
  product_id: number
  spec_id: number
  number: number
}
