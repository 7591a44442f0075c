import { CouponOrderStatus } from '../../src/common/api/statuses.ts'
import { holdCoupon } from '../rules/benefits.ts'
import { day } from '../rules/dates.ts'
import { rowOf } from '../rules/rows.ts'
import { copiesFrom, createCouponOrder } from '../rules/soldCoupons.ts'
import type { User } from '../state/user.ts'
import { couponOf, createCoupons } from './benefits.ts'
import { goodsCoupons } from './goodsCoupons.ts'

/** Old coupons that the demo user has used. `from` is the lowest amount of the order. They expired `daysAgo` days ago. */
const usedRows: [name: string, amount: number, from: number, daysAgo: number][] = [
  ['储值专享满减券', 10, 99, 4],
  ['储值专享立减券', 5, 0, 4],
  ['冬季备考满减券', 40, 199, 12],
  ['教材季满减券', 15, 99, 33],
  ['教材季满减券', 15, 99, 33],
  ['开学立减券', 12.5, 0, 61],
  ['题库体验券', 8, 0, 75],
  ['笔试冲刺满减券', 120, 899, 88],
  ['暑期学习满减券', 30, 150, 126],
  ['好友助力券', 6.6, 0, 140],
  ['面试模拟满减券', 80, 499, 167],
  ['春季报名满减券', 100, 799, 230],
]

const sold = (ids: number[]) => ids.map((id) => rowOf(goodsCoupons, id))

/** An order with which the demo user bought coupons, and these coupons. `discount` is in fen. */
function couponOrder(id: number, daysAgo: number, ids: number[], discount = 0) {
  const date = day(-daysAgo)
  const times = { create_time: `${date} 20:16:08`, payment_time: `${date} 20:16:31` }
  const order = createCouponOrder(id, sold(ids), { ...times, discount })
  let held = id * 10
  return { order, coupons: sold(ids).flatMap((coupon) => copiesFrom(order, coupon, () => held++)) }
}

/** Refunds an order, which makes its coupons invalid. */
function refund({ order, coupons }: ReturnType<typeof couponOrder>, daysAgo: number) {
  Object.assign(order, { status: CouponOrderStatus.refunded, refund_time: `${day(-daysAgo)} 11:05:00` })
  for (const coupon of coupons) Object.assign(coupon, { tab_type: 'expire', status_str: '已失效' })
}

/**
 * The demo user's coupons. Except for the first three, the unused ones are only valid for expensive orders. Otherwise
 * they would change the prices in the tests.
 */
export function seedCoupons({ has }: User) {
  const [newcomer, saving, books, interview, mock] = createCoupons()
  const [paid, refunded] = [couponOrder(9101, 12, [1402, 1404], 689), couponOrder(9102, 40, [1401])]
  refund(refunded, 35)
  has.couponOrders = [paid.order, refunded.order]
  has.coupons = [
    holdCoupon(4101, saving),
    holdCoupon(4102, books),
    holdCoupon(4103, interview),
    ...paid.coupons,
    holdCoupon(4106, couponOf([41, '考季通用券', 80, 599, 40, [125, 303, 402, 501, 902]])),
    holdCoupon(4107, couponOf([42, '老学员回馈券', 60, 599, 0])),
    // Its goods are no longer sold.
    holdCoupon(4108, couponOf([43, '旧版教材换购券', 15, 0, 25, []])),
    holdCoupon(4104, newcomer, 'use'),
    ...usedRows.map(([name, amount, from, daysAgo], index) =>
      holdCoupon(4111 + index, couponOf([71 + index, name, amount, from, -daysAgo]), 'use'),
    ),
    holdCoupon(4105, { ...mock, valid_end_time: day(-5) }),
    ...refunded.coupons,
  ]
}
