import { sendJson } from '@/platform/http'
import { settings } from '@/settings'
import { family, type CallOptions, type Sent } from './endpoint'
import type { DefaultHomeData, PageTemplate } from './pageTemplate'
import type { CouponSummary, Loose, Maybe } from './records'
import { envelopeOf } from './request'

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

/** A picture for which the tenant has set a link. */
export interface LinkRecord {
  id: Loose
  img: string
  pageInfo?: { path_url: string; target?: string; default_param?: Loose }
  page_param?: Loose
}

/** The link that the tenant has set for a picture, a tab or an entry. Only tabs and entries have a name. */
export type Link = Pick<LinkRecord, 'pageInfo' | 'page_param'> & { name?: string }

/** A setting that is a long text. */
export type TextSetting =
  'member_agreement' | 'recharge_agreement' | 'about_us' | 'user_agreement' | 'privacy_agreement'

/** The study services on the "my" tab. The user swipes through them: `list` has one list for each screen. */
export interface StudyServices {
  list: Maybe<{ name: string; icon: string; path_url: string }[][]>
  number: number
}

/** A newer version of the installed app. */
export interface VersionRecord {
  /** 0 if there is no newer version. */
  id: Loose
  /** Where the system downloads it. */
  url: string
  desc: string
  /** 1 if the user can't go on without it. */
  force: Loose
}

export interface IndexPaths {
  '/index/setting': (sent: { field?: TextSetting | 'goods_recommend' }) => TenantSettings | string | number[]
  '/index/navList': () => NavEntry[]
  /** If the server returns at least three records, the app offers payments on iOS. It doesn't read the records. */
  '/index/display': () => object[]
  /**
   * `talent_id` is the tenant's id, like `m_id`. `version` is the version of the app that asks. If the server refuses or returns null,
   * the app stops.
   */
  '/index/checkVersion': (sent: { talent_id: number; os: string; version: string }) => VersionRecord | null
  '/index/advertScreen': () => LinkRecord | false | null
  '/index/openScreen': (sent: { screen_id: Loose }) => unknown
  '/index/popup': (sent: { position: number }) => LinkRecord[]
  '/index/openPopup': (sent: { popup_id: Loose }) => unknown
  '/index/banner': (sent: { position: number; product_id?: Loose }) => LinkRecord[]
  '/index/customtemplate': (sent: { id?: Loose; type?: 1 }) => PageTemplate
  '/index/index': () => DefaultHomeData
  '/index/coupons': (sent: { page: number; limit: number }) => CouponSummary[]
  /** The notes on buying goods, then those on buying courses. Each note is a question with its answer. */
  '/index/notice': () => [string, string][][]
  '/index/getAppPayMethod': (sent: { is_ios: boolean; is_recharge: boolean }) => { wx: Loose; ali: Loose }
  '/index/serviceList': (sent: { version: 2 }) => StudyServices
  '/index/getSharePlatform': (sent: { product_id: Loose; type?: 'schedule' }) => { h5: string }
  '/index/getAllType': () => { name: string; state: Loose }[]
}

const endpoint = family<IndexPaths>()

interface ApiIndexSetting {
  (sent?: { field?: undefined }, options?: CallOptions): Promise<TenantSettings>
  (sent: { field: TextSetting }, options?: CallOptions): Promise<string>
  /** Returns the codes of the places that show recommended products. */
  (sent: { field: 'goods_recommend' }, options?: CallOptions): Promise<Loose[]>
  path: string
}

export const apiIndexSetting = endpoint('/index/setting', { login: false }) as ApiIndexSetting
export const apiIndexNavList = endpoint('/index/navList', { login: false })
export const apiIndexDisplay = endpoint('/index/display', { login: false, mask: false })
/** Sends no headers, and shows no mask and no dialog: users only notice this call if there is a newer version. */
export async function apiIndexCheckVersion(sent: Sent<IndexPaths['/index/checkVersion']>) {
  const answer = await sendJson(`${settings.apiBase}/index/checkVersion`, { m_id: settings.tenantId, ...sent })
  return envelopeOf(answer).data as ReturnType<IndexPaths['/index/checkVersion']>
}
export const apiIndexAdvertScreen = endpoint('/index/advertScreen', { login: false })
export const apiIndexOpenScreen = endpoint('/index/openScreen', { changes: false, login: false })
export const apiIndexPopup = endpoint('/index/popup', { login: false, mask: false })
export const apiIndexOpenPopup = endpoint('/index/openPopup', { changes: false, login: false })
export const apiIndexBanner = endpoint('/index/banner', { login: false })
export const apiIndexCustomtemplate = endpoint('/index/customtemplate', { login: false })
export const apiIndexIndex = endpoint('/index/index', { login: false })
export const apiIndexCoupons = endpoint('/index/coupons', { login: false })
export const apiIndexNotice = endpoint('/index/notice', { login: false, delay: 2000 })
export const apiIndexGetAppPayMethod = endpoint('/index/getAppPayMethod', { login: false })
export const apiIndexServiceList = endpoint('/index/serviceList', { login: false })
export const apiIndexGetSharePlatform = endpoint('/index/getSharePlatform', { login: false })
export const apiIndexGetAllType = endpoint('/index/getAllType', { login: false })
