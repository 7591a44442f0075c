import { holdCoupon } from '../rules/benefits.ts'
import { day } from '../rules/dates.ts'
import { orderNumber } from '../rules/orders.ts'
import { inYuan, toFen } from '../rules/pricing.ts'
import { rowOf } from '../rules/rows.ts'
import type { CouponOrder, User } from '../state/user.ts'
import { couponOf, createCoupons } from './benefits.ts'
import { goodsCoupons } from './goodsCoupons.ts'

/** What earlier seasons have handed out, and he has used. Their last days are counted back from today. */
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

/** An order of coupons that are sold, paid back after some days if it was. */
function couponOrder(id: number, daysAgo: number, ids: number[], discount: number, refundedAgo?: number): CouponOrder {
  const detail = ids.map((id) => {
    const { price: sale_price = 0, ...facts } = rowOf(goodsCoupons, id)
    return { ...facts, id, sale_price, product_type: 0, product_type_name: '商品券' }
  })
  const price = detail.reduce((sum, { sale_price }) => sum + toFen(sale_price), 0)
  const create_time = `${day(-daysAgo)} 20:16:08`
  return {
    id,
    order_no: orderNumber(id, create_time),
    status: refundedAgo ? 3 : 1,
    detail,
    price: inYuan(price),
    discount_price: discount.toFixed(2),
    pay_price: inYuan(price - toFen(discount)),
    create_time,
    payment_time: `${day(-daysAgo)} 20:16:31`,
    refund_time: refundedAgo ? `${day(-refundedAgo)} 11:05:00` : '',
  }
}

/** What an order of coupons has put into the wallet. They are void once it is paid back. */
const broughtBy = ({ id, status, detail }: CouponOrder, days: number) =>
  detail.map(({ name, discount_amount, min_pay_amount }, place) => ({
    ...holdCoupon(id * 10 + place, couponOf([0, name, Number(discount_amount), Number(min_pay_amount), days])),
    order_id: id,
    ...(status === 3 && { tab_type: 'expire' as const, status_str: '已失效' }),
  }))

/** Those that wait are dear to use, but for the first three: his orders don't change with every coupon here. */
export function keepCoupons({ has }: User) {
  const [newcomer, saving, books, interview, mock] = createCoupons()
  const [standing, paidBack] = [couponOrder(9101, 12, [2, 4], 6.89), couponOrder(9102, 40, [1], 0, 35)]
  has.couponOrders = [standing, paidBack]
  has.coupons = [
    holdCoupon(4101, saving),
    holdCoupon(4102, books),
    holdCoupon(4103, interview),
    ...broughtBy(standing, 78),
    holdCoupon(4106, couponOf([41, '考季通用券', 80, 599, 40, [125, 303, 402, 501, 902]])),
    holdCoupon(4107, couponOf([42, '老学员回馈券', 60, 599, 0])),
    // its goods are no longer sold
    holdCoupon(4108, couponOf([43, '旧版教材换购券', 15, 0, 25, []])),
    holdCoupon(4104, newcomer, 'use'),
    ...usedRows.map(([name, amount, from, daysAgo], place) =>
      holdCoupon(4111 + place, couponOf([51 + place, name, amount, from, -daysAgo]), 'use'),
    ),
    holdCoupon(4105, { ...mock, valid_end_time: day(-5) }),
    ...broughtBy(paidBack, 50),
  ]
}
