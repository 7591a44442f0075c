import { day } from '../rules/dates.ts'
import { commissionOn, commissionRate } from '../rules/income.ts'
import type { User } from '../state/user.ts'
import { productOf } from './products.ts'

/** Purchases that earned the demo user a commission. It is paid out after a week. */
const sales: [daysAgo: number, source: string, product: number][] = [
  [1, '微信', 302],
  [3, '快手', 901],
  [5, '抖音', 101],
  [8, '抖音', 401],
  [12, '微信', 305],
  [16, '抖音', 502],
  [23, '微信', 501],
  [31, '快手', 301],
  [41, '快手', 901],
  [47, '抖音', 402],
  [58, '微信', 701],
  [66, '快手', 102],
  [79, '微信', 403],
  [95, '抖音', 303],
]

const [waiting, agreed, refused, paid, beingPaid] = [0, 1, 2, 3, 4]

const payouts: [daysAgo: number, audit_status: number, price: number, remark?: string][] = [
  [1, waiting, 36],
  [4, agreed, 50],
  [6, beingPaid, 20],
  [13, refused, 88, '支付宝账号与姓名不一致，请核对后重新申请'],
  [20, paid, 45.5],
  [28, paid, 30],
  [36, paid, 12.8],
  [44, paid, 20],
  [52, paid, 25],
  [63, paid, 60],
  [75, paid, 18.6],
  [88, paid, 10],
]

/** Adds the demo user's income from sharing, and the withdrawals. */
export function seedIncome(demoUser: User) {
  demoUser.has.income = sales.map(([daysAgo, source, id], index) => {
    const product = productOf(id)
    return {
      id: 5001 + index,
      source,
      remark: `推广${product.name}`,
      rate: commissionRate,
      amount: commissionOn(product),
      status: Number(daysAgo > 7),
      create_time: `${day(-daysAgo)} 21:08:36`,
    }
  })
  demoUser.has.withdrawals = payouts.map(([daysAgo, audit_status, price, remark = ''], index) => ({
    id: 5101 + index,
    audit_status,
    remark,
    price: price.toFixed(2),
    create_time: `${day(-daysAgo)} 10:24:00`,
  }))
  Object.assign(demoUser, { isSharer: true, alipay: { real_name: '李晓雯', alipay_no: '13800000001' } })
}
