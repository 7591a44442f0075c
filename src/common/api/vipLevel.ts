import { family } from './endpoint'
import type { GrantedCoupon, Loose, Maybe, PaymentResult, PayType, ProductSummary } from './records'

/** A term for which the user can buy or renew a paid level. */
export interface LevelPlan {
  /** The server's code for the term, and its text. */
  valid_date: Loose
  valid_date_str: string
  price: Loose
  original_price: Loose
  day_price: Loose
  /** 1 if the tenant recommends this plan. */
  isrecommend: Loose
}

/** A product that members can use for free. */
export interface ExclusiveProduct extends Pick<ProductSummary, 'id' | 'name' | 'product_type' | 'product_type_name'> {
  tags: string[]
  sale_num: Loose
}

/** A product that comes with a level, in one specification. */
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
  /** 1: reached by growth, 2: paid. */
  type: Loose
  growth_value: Loose
  /** The look of the member pages: 1, 2 or 3. They use the value of the first level. */
  background_type: Loose
  /** `open` is 1 if the user has the level. It ends at `end_time`. */
  user_info: { open: Loose; end_time: string }
  pay_rules: LevelPlan[]
  /** The members' price in tenths of the full price. 0 means no discount. */
  discount: Loose
  is_free_shipping: Loose
  /** The points that come with the level. */
  integral: Loose
  /** The codes of the level's privileges in the question banks. */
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
  /** Whether the user has claimed it. */
  is_revice: boolean | Loose
  /** The seconds until the claimed coupon expires. 0 means that no countdown is shown. */
  end_time: Loose
  /** The text on a claimed coupon without a countdown. */
  coupon_status_str: string
  /** How many days the coupon is valid after it is claimed. */
  valid_duration: Loose
}

export interface SavingsCard {
  id: number
  name: string
  /** Whether the user has the card. */
  open: boolean | Loose
  /** The card's last day, if the user has it. */
  end_time: string
  /** How much the card has saved the user, or how much it would save them if they bought it. */
  save_money: Loose
  price: Loose
  renewal_price: Loose
  week_save_money: Loose
  total_week: Loose
  /** Counted from 1. */
  now_week: Loose
  remaining_day: Loose
  /** The coupons of the first week. */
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
  /** `valid_date` is the code of the plan. */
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
export const apiVipLevelReciveSavingCoupon = endpoint('/VipLevel/reciveSavingCoupon', { changes: true })
export const apiVipLevelCreateSavingCardOrder = endpoint('/VipLevel/createSavingCardOrder', {
  recordedIn: '省钱卡有效期',
})
