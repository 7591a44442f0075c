/** The records that the product pages show. The server creates them for each user. */
import type { CouponSummary, Loose, Maybe, ProductSpec, ProductSummary, UsableCoupon, WatermarkRecord } from './records'

/** The member level or the savings card that would make a product cheaper. */
export interface MemberOffer {
  id: Loose
  name: string
  /** For a level: the members' price in tenths of the full price, whether the user has the level, and the suggested term. */
  discount?: Loose
  user_info?: { open?: Loose }
  checked?: { valid_date: Loose }
  /** For a card: whether the user has it. */
  open?: boolean | Loose
}

/** An exam or a clock-in product that the user can take after studying another product. It has its own price. */
export interface ProductTask {
  product_id: number
  sale_price: Loose
  product: ProductSummary
}

/** A period of a training camp. The periods are the camp's specifications. */
export interface CampPeriod extends ProductSpec {
  /** 1: announced, 2: students can enrol, 4: running, 5: over. */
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
  /** Every `end_time` is in seconds since 1970. */
  seckill?: Maybe<{ seckill_price: Loose; detail?: { name: string; end_time: number } }>
  discount?: Maybe<{ detail?: { tag: string; end_time: number } }>
  is_member_discount: Loose
  vip_recommend?: Maybe<MemberOffer>
  /** 1 if members of the level `show_level_id` can study it for free. */
  is_show_userlevel?: Loose
  show_level_id?: Loose
}

interface Coupons {
  coupons: CouponSummary[]
  noreceive_coupons: CouponSummary[]
  receive_coupons: CouponSummary[]
  /** The coupons that the user can use for an order, the best first. */
  user_coupon: UsableCoupon[]
}

interface Ownership {
  /** 0 if the user doesn't own the product. */
  power: Loose
  power_end_time?: string
  is_collect: Loose
  /** 1 if the page was opened for a join-the-group activity that gives the product away. */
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
  /** The number of questions in a question set. */
  qnumber?: Loose
}

interface ClassFacts {
  class_course_number?: Loose
  class_tiku_number?: Loose
  class_live_number?: Loose
  class_tiji_number?: Loose
}

/** The details of an exam, and the user's attempts at it. */
export interface ExamInfo {
  /** Above 0 if the user must wait between two attempts. `next_time` is how many seconds they still have to wait. */
  retake_interval: Loose
  next_time: Loose
  /** How many attempts the user has. 0 means no limit, and `can_join` and `left_num` then mean nothing. */
  exam_num: Loose
  left_num: Loose
  can_join: Loose
  /** The server's message about taking the exam. */
  join_msg: string
  /** 1 if the exam is open only from `exam_start_time` to `exam_end_time`. */
  exam_time_type: Loose
  exam_start_time: string
  exam_end_time: string
  /** In minutes. */
  answer_time: Loose
  question_count: Loose
  score: Loose
  /** Users who own one of these products take the exam for free. */
  linked_product_ids: ProductSummary[]
}

/** The details of a clock-in product. */
export interface ClockInfo {
  award_str: string
  /** The number of chapters. There is one for each day. */
  task_num: Loose
  way_str: string
  end_info?: string
  /** Users who own one of these products take part for free. */
  linked_product_ids: ProductSummary[]
}

/** The details of an assessment, and how many reports the user has. */
export interface AssessInfo {
  /** The number of dimensions. */
  menu_count: Loose
  /** In minutes. 0 means no limit. */
  answer_time: Loose
  question_count: Loose
  /** One of AssessPayMode's codes. */
  pay_mode: Loose
  /** The number of the user's reports. */
  answer_count: Loose
}

interface TestFacts {
  exam_info?: ExamInfo
  clock_info?: ClockInfo
  /** How many users have clocked in today. */
  day_clock_user?: Loose
  assess_info?: AssessInfo
}

interface GoodsFacts {
  /** How many pieces are in the user's cart. */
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

/** A chapter. For an assessment, it is a dimension with `assess_number` questions. */
export interface CatalogChapter {
  id: number
  name: string
  assess_number?: Loose
  /** Only in a question set. Unless `is_trial` is 0, everybody can open the chapter. */
  qnumber?: Loose
  is_trial?: Loose
}

/** "word" is a document that opens outside the app. */
export type LessonFileType = 'audio' | 'video' | 'text' | 'live_video' | 'word'

export interface CatalogLesson {
  id: number
  name: string
  file_type: LessonFileType
  file_type_name: string
  time?: string
  /** The user's progress, as a text. */
  process: Loose
  /** 1 for a trial lesson. */
  is_see: Loose
}

/** A product in a class. It has its own name and price there. */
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
