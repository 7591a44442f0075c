/** Records that several families of server paths share. The server sends codes and prices as numbers or as texts. */

/** Use the functions in `loose.ts` to compare it. `status === OrderStatus.closed` compiles, but it is false if the server sends "5". */
export type Loose = number | string

/** A record that may be missing. The server then sends null, false, "" or [], so read it with `unlessEmpty`. */
export type Maybe<Record> = Record | null | '' | false | []

/** Which page of a list to load. Without these fields, the first ten rows. */
export interface Paging {
  page?: number
  limit?: number
}

/** A page of a list, with the number of the last page. */
export interface NumberedPage<Row> {
  data: Row[]
  current_page: Loose
  last_page: Loose
}

/** The wallet's balance, WeChat Pay or Alipay. */
export type PayType = 'yue' | 'wx' | 'ali'

/** The answer of every path that creates an order. */
export interface PaymentResult {
  order_id: Loose
  /** For the phone's payment service. The app never reads it. */
  payment: string
  /** "done" if nothing is left to pay. */
  pay_status: 'done' | 'paying'
}

/** The server's codes for the kinds of coupons. */
export const DiscountType = { noThreshold: 1, threshold: 2 } as const
export type DiscountType = (typeof DiscountType)[keyof typeof DiscountType]

export interface CouponSummary {
  id: Loose
  name: string
  /** One of DiscountType's codes. With a threshold, the order must come to at least `min_pay_amount`. */
  discount_type: Loose
  /** The amount that the coupon takes off, in yuan. Another kind of coupon may use this field in another way. */
  discount_amount: Loose
  min_pay_amount: Loose
  consume_desc: string
  /** "0" if the coupon doesn't expire. */
  valid_end_time: string
  is_receive: Loose
  user_receive_number: Loose
  /** 1: only for `products`, otherwise: for the whole store. */
  range_type: Loose
  products?: ProductSummary[]
  num?: Loose
}

/** A coupon that the user has. To use it in an order, send this `id`, not the id in `coupon`. */
export interface UsableCoupon extends Pick<
  CouponSummary,
  'id' | 'discount_type' | 'discount_amount' | 'min_pay_amount'
> {
  coupon: CouponSummary
}

/** A package gives the user `num` copies of this coupon. */
export interface PackageCouponEntry {
  num: Loose
  detail: CouponSummary
}

/** Like `PackageCouponEntry`, but repeats the coupon's `discount_type`. */
export interface GrantedCoupon extends PackageCouponEntry {
  discount_type: Loose
}

/** The server's codes for the kinds of products. */
export const ProductType = {
  /** Goods that the user can put into the cart. They are shipped, so their order needs an address. */
  cartGoods: 1,
  /** Goods that the user can only buy directly, because the cart refuses them. Their order needs no address. */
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

/** A product in lists and on cards. A flag is on if it is 1 or "1". */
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
  /** The maximum number of students in a live course. 0 means a large class. */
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
  /** For a training camp: a line of text, and 1 while students can enrol. */
  tag_str?: string
  sign_hot?: Loose
}

/** One way to buy a product: an edition or a size of goods, the duration of anything else. */
export interface ProductSpec {
  id: number
  name: string
  /** The price without a promotion. */
  sale_price: Loose
  thumb_img?: string
  stock_num?: Loose
  /** `type` 0: no promotion, 1: limited-time discount, 2: seckill. */
  activity?: { type: Loose; act_price?: Loose }
}

/** The text that is drawn over the questions of a product. */
export interface WatermarkRecord {
  open_watermark?: Loose
  watermark_text?: string
}
