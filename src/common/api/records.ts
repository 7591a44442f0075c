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
