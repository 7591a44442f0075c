/** What the product pages are drawn from. The server builds these records anew for each user. */
import type { CouponSummary, Loose, Maybe, ProductSpec, ProductSummary, UsableCoupon, WatermarkRecord } from './records'

/** The member level or the savings card that would make a product cheaper. */
export interface MemberOffer {
  id: Loose
  name: string
  /** Of a level: the members' price in tenths, whether the user holds it, and the term that is suggested. */
  discount?: Loose
  user_info?: { open?: Loose }
  checked?: { valid_date: Loose }
  /** Of a card: whether the user holds it. */
  open?: boolean | Loose
}

/** An exam or a clock-in product that follows the study of another, at a price of its own. */
export interface ProductTask {
  product_id: number
  sale_price: Loose
  product: ProductSummary
}

/** A camp is sold by periods: they are its specifications. */
export interface CampPeriod extends ProductSpec {
  /** 1 announced, 2 enrolling, 4 under way, 5 over. */
  stage: Loose
  stage_str: string
  enroll_start_short: string
  enroll_end_str: string
  open_start_short: string
  open_start_str: string
  power: Loose
}

interface Prices {
  specs: ProductSpec[]
  /** The ends are in seconds since the epoch. */
  seckill?: Maybe<{ seckill_price: Loose; detail?: { name: string; end_time: number } }>
  discount?: Maybe<{ detail?: { tag: string; end_time: number } }>
  is_member_discount: Loose
  vip_recommend?: Maybe<MemberOffer>
  /** 1 when the level `show_level_id` may study it for nothing. */
  is_show_userlevel?: Loose
  show_level_id?: Loose
}

interface Coupons {
  coupons: CouponSummary[]
  noreceive_coupons: CouponSummary[]
  receive_coupons: CouponSummary[]
  /** Those that an order would take, the best first. */
  user_coupon: UsableCoupon[]
}

interface Ownership {
  /** 0 when the user doesn't own it. */
  power: Loose
  power_end_time?: string
  is_collect: Loose
  /** 1 when the join-the-group activity that the page was opened for gives it away. */
  workchatstatus?: Loose
  workchat?: Maybe<{ name: string }>
}

interface Extras {
  gifts: ProductSummary[]
  gift_integral: Loose
  task_clock: ProductTask[]
  task_exams: ProductTask[]
  /** How often it was bought. */
  order_num: Loose
  is_recommend_hot_rank?: Loose
  recommendhotNumber?: Loose
  goods_detail_is_show_barrage: Loose
  goods_detail_is_show_sales_volume: Loose
  goods_detail_is_show_buy_record: Loose
  evaluate_show: Loose
}

interface CourseFacts extends WatermarkRecord {
  is_proper_product?: Loose
  is_end?: Loose
  cata_number?: Loose
  hot?: Loose
  course_content_count?: Loose
  /** The questions of a question set. */
  qnumber?: Loose
}

interface ClassFacts {
  class_course_number?: Loose
  class_tiku_number?: Loose
  class_live_number?: Loose
  class_tiji_number?: Loose
}

/** What an exam is like, and how the user stands with it. */
export interface ExamInfo {
  /** Above 0 when he must wait between two attempts; `next_time` has the seconds that are left. */
  retake_interval: Loose
  next_time: Loose
  /** 0 for as many attempts as he likes; `can_join` and `left_num` then mean nothing. */
  exam_num: Loose
  left_num: Loose
  can_join: Loose
  /** What the server has to say about taking it. */
  join_msg: string
  /** 1 when it is open from one moment to another. */
  exam_time_type: Loose
  exam_start_time: string
  exam_end_time: string
  /** In minutes. */
  answer_time: Loose
  question_count: Loose
  score: Loose
  /** Who owns one of these sits it for nothing. */
  linked_product_ids: ProductSummary[]
}

/** What a clock-in product is like. */
export interface ClockInfo {
  award_str: string
  /** Its chapters, one a day. */
  task_num: Loose
  way_str: string
  end_info?: string
  /** Who owns one of these takes part for nothing. */
  linked_product_ids: ProductSummary[]
}

/** What a test is like, and how the user stands with it. */
export interface AssessInfo {
  /** Its dimensions. */
  menu_count: Loose
  /** In minutes, 0 for no limit. */
  answer_time: Loose
  question_count: Loose
  /** One of AssessPayMode's codes. */
  pay_mode: Loose
  /** The user's reports. */
  answer_count: Loose
}

interface TestFacts {
  exam_info?: ExamInfo
  clock_info?: ClockInfo
  /** Those who clocked in today. */
  day_clock_user?: Loose
  assess_info?: AssessInfo
}

interface GoodsFacts {
  /** The pieces in the user's cart. */
  cart_num?: Loose
  main_video?: string
  expect_shipping_time?: string
  shipping_fee?: Loose
  after_sales_service?: Maybe<{ seven_day_no_reason_return: Loose }>
}

export interface ProductDetail
  extends ProductSummary, Prices, Coupons, Ownership, Extras, CourseFacts, ClassFacts, TestFacts, GoodsFacts {
  head_imgs: string[]
  content: string
}

/** Of an assessment it is a dimension, with `assess_number` questions. */
export interface CatalogChapter {
  id: number
  name: string
  assess_number?: Loose
  /** Of a question set's chapter; any `is_trial` but 0 opens it to everybody. */
  qnumber?: Loose
  is_trial?: Loose
}

/** "word" is a document, which is opened outside the app. */
export type LessonFileType = 'audio' | 'video' | 'text' | 'live_video' | 'word'

export interface CatalogLesson {
  id: number
  name: string
  file_type: LessonFileType
  file_type_name: string
  time?: string
  /** How far the user has come, as a text. */
  process: Loose
  /** 1 for a trial lesson. */
  is_see: Loose
}

/** One of the products that a class holds, with the title and the price that it has there. */
export interface ClassContent {
  id: number
  content: {
    product_id: number
    name: string
    sale_price: Loose
    product: Pick<ProductSummary, 'name' | 'product_type' | 'product_type_name' | 'virtual_sales' | 'max_users'> & {
      head_img: string
    }
  }
}
