import type { IntegralTask } from '../../src/common/api/IntegralCenter'
import type { IntegralProductSummary, PointsItem } from '../../src/common/api/IntegralProduct'
import type { MultiItemRule, ProductSummary } from '../../src/common/api/records'

/** One way to buy a product: an edition of goods, a period of a camp, a duration of anything else. */
export interface Specification {
  id: number
  name: string
  /** In yuan, before any reduction. */
  price: number
  /** How long the buyer may study. Goods have none. */
  days?: number
  /** A camp's period opens so many days from today. */
  opensIn?: number
  /** The ids of the products that a bundle holds. */
  contents?: number[]
}

/** Takes `off` yuan from each specification. `type` is 1 for a limited-time discount, 2 for a seckill. */
export interface Promotion {
  type: 1 | 2
  off: number
  name: string
  /** It ends at midnight after so many days; without, with the present period of the hourly sale. */
  days?: number
}

/** What lowers the prices of a product. */
export interface Terms {
  promotion?: Promotion
  /** The rules of its multi-item zone. The goods of one zone share this very list. */
  zone?: MultiItemRule[]
}

/** What a product's own page tells beyond its row in a list. */
export interface Showcase {
  pictures: string[]
  video?: string
  /** Rich text. */
  content: string
  subtitle: string
  tags: string[]
  /** The exams and clock-in products that follow its study, with what they cost then. */
  tasks: { product: number; price: number }[]
  isExclusive: boolean
  /** Lessons are still being added. */
  isGrowing: boolean
}

/** Whoever comes by its link gets the product for nothing, up to its last day. */
export interface Giveaway {
  id: number
  product: number
  name: string
  lastDay: string
}

/** A product, with what only the server knows of it. */
export interface Ware extends Terms {
  id: number
  product: ProductSummary
  /** Its category and the one above that. */
  categories: number[]
  specs: Specification[]
  /** The ids of the products that come with it. */
  gifts: number[]
  /** The ids of the products that a class is made of. */
  parts: number[]
  /** The ids of the products whose owners have this one for nothing. */
  linked: number[]
  showcase: Showcase
}

/** What is to be had for points. */
export interface PointsGoods extends PointsItem, IntegralProductSummary {
  integral: number
  stock_num: number
  exchange_limit: number
  /** The id of the product, the coupon or the member level that it is. */
  gives: number
  /** How long a piece makes somebody a member. */
  days?: number
}

/** What earns points. `source` says what is to be done, `qr_code` is scanned for it. */
export interface PointsTask extends Pick<IntegralTask, 'name' | 'desc'> {
  id: number
  source: number
  integral: number
  isDaily: boolean
  qr_code?: string
}

/** So many pieces of a specification in somebody's cart. */
export interface CartEntry {
  id: number
  product_id: number
  spec_id: number
  number: number
}
