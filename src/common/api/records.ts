/** Records that several server families share. Codes and prices come as numbers here and as text there. */

export type Loose = number | string

/** A record that may be missing. The server has many words for that, `[]` among them, so `unlessEmpty` reads it first. */
export type Maybe<Record> = Record | null | '' | false | []

/** Which part of a long list is asked for: the first ten rows unless said otherwise. */
export interface Paging {
  page?: number
  limit?: number
}

/** A page of a list that says itself where it ends. */
export interface NumberedPage<Row> {
  data: Row[]
  current_page: Loose
  last_page: Loose
}

/** The wallet's balance, WeChat Pay or Alipay. */
export type PayType = 'yue' | 'wx' | 'ali'

/** What every call answers that makes an order. */
export interface PaymentResult {
  order_id: Loose
  /** For the phone's payment service. The app never reads it. */
  payment: string
  /** "done" when nothing is left to pay. */
  pay_status: 'done' | 'paying'
}

/** The kinds of coupons, by the codes of the server. */
export const DiscountType = { noThreshold: 1, threshold: 2 } as const
export type DiscountType = (typeof DiscountType)[keyof typeof DiscountType]

export interface CouponSummary {
  id: Loose
  name: string
  /** One of DiscountType's codes. With a threshold the coupon holds from `min_pay_amount` on. */
  discount_type: Loose
  discount_amount: Loose
  min_pay_amount: Loose
  consume_desc: string
  /** "0" for one that has no end. */
  valid_end_time: string
  is_receive: Loose
  user_receive_number: Loose
  /** 1 for listed goods, otherwise for the whole store. */
  range_type: Loose
  products?: ProductSummary[]
  num?: Loose
}

/** A coupon that the user holds, under the id by which an order takes it. */
export interface UsableCoupon extends Pick<
  CouponSummary,
  'id' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  coupon: CouponSummary
}

/** So many copies of one coupon, as a package grants them. */
export interface PackageCouponEntry {
  num: Loose
  detail: CouponSummary
}

/** An entry that names the coupon's kind once more, beside it. */
export interface GrantedCoupon extends PackageCouponEntry {
  discount_type: Loose
}

/** The kinds of products, by the codes of the server. */
export const ProductType = {
  cartGoods: 1,
  goods: 2,
  course: 3,
  class: 4,
  questionBank: 5,
  liveCourse: 6,
  bundle: 7,
  questionSet: 8,
  trainingCamp: 9,
  exam: 10,
  clockIn: 11,
  assessment: 12,
} as const
export type ProductType = (typeof ProductType)[keyof typeof ProductType]

/** The `number`-th piece of one purchase costs `discount` tenths of its price. */
export interface MultiItemRule {
  number: Loose
  discount: Loose
}

/** A product as the lists and cards know it. Flags are on at 1 or "1". */
export interface ProductSummary {
  id: number
  name: string
  img: string
  /** One of ProductType's codes. */
  product_type: Loose
  product_type_name: string
  sale_price: Loose
  original_price?: Loose
  price?: Loose
  virtual_sales?: Loose
  extra?: string
  /** Students of a live course's class; 0 for a large class. */
  max_users?: Loose
  is_live?: Loose
  question_number?: Loose
  /** The chosen specification. */
  attr_name?: string
  stock_num?: Loose
  is_free_shipping?: Loose
  is_gift?: Loose
  is_seckill?: Loose
  is_discount?: Loose
  is_presale?: Loose
  is_user_free?: Loose
  coupon?: Maybe<CouponSummary>
  multi_item_discount?: MultiItemRule[]
  /** What exams, clock-in products and assessments show on their tile instead of a picture. */
  sub_title?: string
  background_color?: string
  tags?: string[]
  /** A training camp's line of text, and 1 while it takes in students. */
  tag_str?: string
  sign_hot?: Loose
}

/** One way to buy a product: an edition or a size of goods, the duration of anything else. */
export interface ProductSpec {
  id: number
  name: string
  /** Before a promotion. */
  sale_price: Loose
  thumb_img?: string
  stock_num?: Loose
  /** `type` is 0 without a promotion, 1 for a limited-time discount, 2 for a seckill. */
  activity?: { type: Loose; act_price?: Loose }
}

/** The text that a product lays over its questions. */
export interface WatermarkRecord {
  open_watermark?: Loose
  watermark_text?: string
}
