import type { PackageCouponRule } from '../../src/common/api/PackageQrcode'
import type { CouponSummary, GrantedCoupon } from '../../src/common/api/records'
import { day } from '../rules/dates.ts'
import { productOf } from './products.ts'

/** `from` is 0 for a coupon without a threshold, `days` for one without an end. */
type CouponRow = [id: number, name: string, amount: number, from: number, days: number, products?: number[]]

/** A coupon without a threshold has discount type 1. */
export const couponOf = ([id, name, discount_amount, min_pay_amount, days, products]: CouponRow): CouponSummary => ({
  id,
  name,
  discount_type: min_pay_amount ? 2 : 1,
  discount_amount,
  min_pay_amount,
  consume_desc: products ? '指定商品可用' : '全店商品可用',
  valid_end_time: days ? day(days) : '0',
  is_receive: 0,
  user_receive_number: 1,
  range_type: products ? 1 : 2,
  products: products?.map(productOf),
})

/** As packages and levels give it. */
export const grantedCoupon = (num: number, detail: CouponSummary): GrantedCoupon => ({
  num,
  discount_type: detail.discount_type,
  detail,
})

const couponRows: CouponRow[] = [
  [1, '新学员立减券', 20, 0, 30],
  [2, '备考满减券', 50, 199, 15],
  [3, '图书专享券', 10, 99, 45, [101, 102, 103]],
  [4, '面试课程券', 60, 258, 20, [305, 306, 307]],
  [5, '模考体验券', 5, 0, 7, [1001, 1002]],
]

/** What the tenant hands out. */
export const createCoupons = () => couponRows.map(couponOf)

/** A gift package's coupons that a sharer has passed on, and a buyer's own, doubled. */
export function createCouponOffers(): PackageCouponRule[] {
  const [newcomer, saving, books, interview, mock] = createCoupons()
  const copies = (num: number, ...coupons: CouponSummary[]) => coupons.map((detail) => ({ num, detail }))
  return [
    {
      type: 2,
      rule_id: 81,
      order_id: 8101,
      rule_name: '好友助学礼包',
      left_count: 1,
      coupons: copies(1, newcomer, mock),
    },
    {
      type: 1,
      rule_id: 82,
      order_id: 8201,
      rule_name: '正版教材礼包',
      left_count: 2,
      coupons: copies(2, saving, books, interview, mock),
    },
  ]
}
