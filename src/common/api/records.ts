/** Records that several server families share. Codes and prices come as numbers here and as text there. */

export type Loose = number | string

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
}

/** A product that the signed-in user owns. */
export interface OwnedProduct {
  id: number
  product_id: number
  extra: string
  end_time: string
  product: ProductSummary & {
    /** The training camp's period that the user has joined. */
    spe?: { id: number; name: string; stage_str: string }
    /** What exams and clock-in products show on their tile. */
    sub_title?: string
    tags?: string[]
    background_color?: string
  }
}
