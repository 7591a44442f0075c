import { DiscountType, type CouponSummary, type GrantedCoupon } from '../../src/common/api/records.ts'
import { day } from '../rules/dates.ts'
import { productOf } from './products.ts'

/** `from` is the lowest amount of the order, or 0. `days` is 0 if the coupon doesn't expire. */
type CouponRow = [id: number, name: string, amount: number, from: number, days: number, products?: number[]]

export const discountTypeOf = (from: number) => (from ? DiscountType.threshold : DiscountType.noThreshold)

export const couponOf = ([id, name, discount_amount, min_pay_amount, days, products]: CouponRow): CouponSummary => ({
  id,
  name,
  discount_type: discountTypeOf(min_pay_amount),
  discount_amount,
  min_pay_amount,
  consume_desc: products ? '指定商品可用' : '全店商品可用',
  valid_end_time: days ? day(days) : '0',
  is_receive: 0,
  user_receive_number: 1,
  range_type: products ? 1 : 2,
  products: products?.map(productOf),
})

/** The coupon in the form that gift packages and member levels use. */
export const grantedCoupon = (num: number, detail: CouponSummary): GrantedCoupon => ({
  num,
  discount_type: detail.discount_type,
  detail,
})

// The tests name all coupons that are valid for a product. So give a new coupon products that have none yet.
const couponRows: CouponRow[] = [
  [1, '新学员立减券', 20, 0, 30],
  [2, '备考满减券', 50, 199, 15],
  [3, '图书专享券', 10, 99, 45, [101, 102, 103]],
  [4, '面试课程券', 60, 258, 20, [305, 306, 307]],
  [5, '模考体验券', 5, 0, 7, [1001, 1002]],
  [6, '考前加油满减券', 15, 99, 30, [119, 324, 405, 502, 905]],
  [7, '历史文化、古建筑与世界遗产读物专享立减券', 8, 0, 60, [124, 125, 126, 128, 130]],
  [8, '带团实务课券', 30, 139, 0, [323, 324, 325]],
  [9, '英语导游班专享券', 120, 999, 40, [405]],
  [10, '满两千减两百', 200, 2000, 90],
  [11, '旧版教材换购券', 15, 0, 25, []],
  [12, '训练营早鸟券', 12.5, 59, 20, [904, 905, 908, 909]],
  [13, '考季大额满减券', 1000, 9999, 90],
]

/** By coupon id: how many copies a user gets with one claim. The default is 1. */
const copies: Record<number, number> = { 6: 2, 7: 3, 12: 2 }

/** The coupons that everybody can claim. */
export const createCoupons = () =>
  couponRows.map((row) => ({ ...couponOf(row), user_receive_number: copies[row[0]] ?? 1 }))

/** The coupons that users can claim only through a link from a teacher or a friend. */
export const createSharedCoupons = () => [{ ...couponOf([61, '好友专享立减券', 30, 0, 30]), user_receive_number: 2 }]

export const sharedCouponPage = `/pages/shopPackage/couponCenterPage/couponInfoPage?id=${createSharedCoupons()[0].id}`
