/** Records that several server families share. Codes and prices come as numbers here and as text there. */

export type Loose = number | string

/** Which part of a long list is asked for: the first ten rows unless said otherwise. */
export interface Paging {
  page?: number
  limit?: number
}

export interface ColorStyle {
  /** Prices, buttons, active tabs and tags. */
  main_color: string
  /** Secondary buttons. */
  sub_color: string
}

export interface TenantSettings {
  color_style: ColorStyle
  appname: string
  applogo: string
  /** The store mode: 1 shop, 3 college. */
  know_store_auth_open: Loose
  apoint_course_auth_open: Loose
  question_has_img: Loose
  question_count_show: Loose
  service_info: { tel_default: Loose; tel: string; work_weixin_link: string }
  service_open: Loose
  service_tel: string
  member_savings_top: Loose
  ios_need_address: Loose
  article_comment_open: Loose
  footer_logo: string
  beian_info: string
  copyright: string
  integral_agreement: string
}

export interface NavEntry {
  page?: { path_url: string; id: Loose; default_param?: Loose }
  page_param?: Loose
  name?: string
  selected_color: string
  not_selected_color: string
  selected_icon1: string
  not_selected_icon1: string
  tag_name?: string
}

/** A link that the tenant has set behind a picture. */
export interface LinkRecord {
  id: Loose
  img: string
  pageInfo?: { path_url: string; target?: string; default_param?: Loose }
  page_param?: Loose
}

export interface UserLevel {
  id: Loose
  /** The level's label. */
  level: string
  level_name: string
  /** 1 reached by growth, 2 paid. */
  level_type: Loose
  /** 1 active, 2 to renew. */
  status: Loose
  group_exp: number
  next_growth_value: number
  /** Percent of the way to the next growth level. */
  process: number
}

export interface UserInfo {
  id: number
  nickname?: string
  avatar?: string
  mobile?: string
  state?: Loose
  level?: UserLevel
  base?: { real_name?: string; id_card?: string; birthday?: string }
  /** The names of a staff account's departments. */
  department?: string[]
}

export interface CouponSummary {
  id: Loose
  name: string
  /** 1 without a threshold, otherwise from `min_pay_amount` on. */
  discount_type: Loose
  discount_amount: Loose
  min_pay_amount: Loose
  consume_desc: string
  valid_end_time: string
  is_receive: Loose
  user_receive_number: Loose
  /** 1 for listed goods, otherwise for the whole store. */
  range_type: Loose
  products?: ProductSummary[]
  num?: Loose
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
  coupon?: CouponSummary | null
  multi_item_discount?: unknown[]
  /** What exams, clock-in products and assessments show on their tile instead of a picture. */
  sub_title?: string
  background_color?: string
  tags?: string[]
  /** A training camp's line of text, and 1 while it takes in students. */
  tag_str?: string
  sign_hot?: Loose
}

/** A product that the signed-in user owns. */
export interface OwnedProduct {
  id: number
  product_id: number
  sale_price: Loose
  /** A line of text below its name. */
  extra: string
  end_time: string
  product: ProductSummary & {
    /** The training camp's period that the user has joined. */
    spe?: { id: number; name: string; stage_str: string }
  }
}

/** One product of a shop order, in one specification. */
export interface OrderLine {
  /** Chooses the line for after-sale. */
  od_id: number
  product: ProductSummary & { open_presale?: Loose; expect_shipping_time?: string }
  attr_id: number
  specs_name: string
  sale_price: Loose
  num: Loose
  img: string
  /** The line's own OrderStatus: 8 refunded, 9 exchanged. */
  order_status: Loose
  /** 1 while the line belongs to an after-sale request. */
  is_refund: Loose
  cancomment: Loose
}

export interface Order {
  id: number
  order_no: string
  /** 0 to pay, 1 to ship, 2 partly shipped, 3 shipped, 4 done, 5 closed, 6 after-sale asked for, 7 under way,
   * 8 refunded, 9 exchanged, 10 paid back for clocking in. */
  status: Loose
  detail: OrderLine[]
  gifts: (ProductSummary & { gift_id: number })[]
  order_price: Loose
  shipping_fee: Loose
  /** Membership and savings card bought along with the goods. */
  vip_level_fee: Loose
  card_fee: Loose
  discount: Loose
  pay_price: Loose
  create_time: string
  payment_time: string
  /** When it was shipped, as a number or as a text; 0 before. */
  send_time: Loose
  confirm_time: string
  /** Seconds left to pay. */
  overtime: number
  user_address?: { name: string; phone: string; region: string; address: string }
  /** Empty before anything has been shipped. */
  express_info: { name: string; no: string } | ''
  /** Above 0 when there is an after-sale history. */
  hasrefund: Loose
  /** 1 when some, and when all lines are physical goods. */
  hasEntity: Loose
  allEntity: Loose
  is_comment: Loose
  cancomment: Loose
}

/** How the user likes to practise. Writers send the whole record, also what they have no control for. */
export interface PracticeSettings {
  /** 1 for white on black. */
  nightType: number
  nextQuestion: number
  autoAnswer: number
  practiceNum: number
  wrongNum: number
  /** 0 draws questions at random, 1 takes them in order. */
  practicetype: number
  /** 0 exam, 1 recite, 2 practise; so is the mode below. */
  practicemode: number
  wrongPracticemode?: number
  gwrongPracticeNum?: number
  /** The chosen banks, their ids joined by commas. */
  gwrongchooseIds?: string
  forgetPracticeNum?: number
  /** 1 recite, 2 exam; so are the modes below. */
  forgetPracticemode?: number
  weakPracticeNum?: number
  weakPracticemode?: number
  weakchooseIds?: string
  mindPracticeNum?: number
  mindPracticemode?: number
}
