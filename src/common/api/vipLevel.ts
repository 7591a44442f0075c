import { family } from './endpoint'
import type { GrantedCoupon, Loose, Maybe, PaymentResult, PayType, ProductSummary } from './records'

/** A term for which a paid level is opened or renewed. */
export interface LevelPlan {
  /** As the server codes it, and as it reads. */
  valid_date: Loose
  valid_date_str: string
  price: Loose
  original_price: Loose
  day_price: Loose
  /** 1 for one that the tenant recommends. */
  isrecommend: Loose
}

/** A product that members use for nothing. */
export interface ExclusiveProduct extends Pick<ProductSummary, 'id' | 'name' | 'product_type' | 'product_type_name'> {
  tags: string[]
  sale_num: Loose
}

/** A product that a level gives, in one specification. */
export interface GiftProduct extends Pick<
  ProductSummary,
  'id' | 'img' | 'product_type' | 'product_type_name' | 'sale_price' | 'price' | 'original_price'
> {
  product_id: number
  product_name: string
  /** The specification's name. */
  attr_name: string
  tags: string[]
  sale_num: Loose
}

export interface MemberLevel {
  id: number
  name: string
  /** 1 reached by growth, 2 paid. */
  type: Loose
  growth_value: Loose
  /** 1, 2 or 3: the look of the member pages, which follow the first level's. */
  background_type: Loose
  /** `open` is 1 for who holds the level, until `end_time`. */
  user_info: { open: Loose; end_time: string }
  pay_rules: LevelPlan[]
  /** The members' price in tenths, 0 for none. */
  discount: Loose
  is_free_shipping: Loose
  /** The points that it gives. */
  integral: Loose
  /** Its privileges in the question banks, by their codes. */
  question_analysis?: Loose[]
  exclusive_products: ExclusiveProduct[]
  products: GiftProduct[]
  coupons: GrantedCoupon[]
}

/** One of the coupons that a savings card gives in a week. */
export interface WeeklyCoupon {
  range_type: Loose
  discount_type: Loose
  discount_amount: Loose
  min_pay_amount: Loose
  /** The user has claimed it. */
  is_revice: boolean | Loose
  /** The seconds until a claimed one expires; 0 where nothing counts down. */
  end_time: Loose
  /** What a claimed one says that doesn't count down. */
  coupon_status_str: string
  /** The days for which it holds once it is claimed. */
  valid_duration: Loose
}

export interface SavingsCard {
  id: number
  name: string
  /** The user holds it. */
  open: boolean | Loose
  /** Its last day, for who holds it. */
  end_time: string
  /** What it has saved its holder, or would save anybody else. */
  save_money: Loose
  price: Loose
  renewal_price: Loose
  week_save_money: Loose
  total_week: Loose
  /** Counted from 1. */
  now_week: Loose
  remaining_day: Loose
  /** Those of the first week. */
  coupons: WeeklyCoupon[]
}

export interface MemberOffers {
  list: Maybe<MemberLevel[]>
  cards: SavingsCard[]
  user_exp: Loose
  /** For the payment sheet. */
  template_one?: Loose
}

export interface VipLevelPaths {
  '/vipLevel/list': () => MemberOffers
  '/vipLevel/detail': (sent: { id: Loose }) => MemberLevel
  /** `valid_date` names the plan. */
  '/vipLevel/createOrder': (sent: { vip_id: Loose; valid_date: Loose; pay_type: PayType }) => PaymentResult
  /** The coupons of one week, which is counted from 1. */
  '/VipLevel/changeWeek': (sent: { card_id: Loose; week_num: number }) => WeeklyCoupon[]
  /** `key` is the coupon's position in its week, counted from 0. */
  '/VipLevel/reciveSavingCoupon': (sent: { card_id: Loose; week_num: number; key: number }) => unknown
  '/VipLevel/createSavingCardOrder': (sent: { card_id: Loose; pay_type: PayType; isgzh: 0 }) => PaymentResult
}

const endpoint = family<VipLevelPaths>()

export const apiVipLevelList = endpoint('/vipLevel/list', { login: false, delay: 2000 })
export const apiVipLevelDetail = endpoint('/vipLevel/detail', { delay: 2000 })
export const apiVipLevelCreateOrder = endpoint('/vipLevel/createOrder', { delay: 2000, recordedIn: '会员有效期' })
export const apiVipLevelChangeWeek = endpoint('/VipLevel/changeWeek', { login: false })
export const apiVipLevelReciveSavingCoupon = endpoint('/VipLevel/reciveSavingCoupon')
export const apiVipLevelCreateSavingCardOrder = endpoint('/VipLevel/createSavingCardOrder', {
  recordedIn: '省钱卡有效期',
})
