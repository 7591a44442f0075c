import { bookMoney } from '../rules/balance.ts'
import { day } from '../rules/dates.ts'
import { subjectOf } from '../rules/orders.ts'
import { toFen } from '../rules/pricing.ts'
import type { User } from '../state/user.ts'

const [wx, ali] = ['微信支付', '支付宝']

/** In yuan. Together with the demo user's orders and refunds, they result in a balance of 86.50. */
const topUps: [daysAgo: number, amount: number, way: string][] = [
  [1, 224.4, ali],
  [2, 100, wx],
  [3, 100, wx],
  [6, 800, ali],
  [16, 50, wx],
  [21, 100, wx],
  [35, 100, ali],
  [48, 100, wx],
  [60, 200, ali],
  [75, 300, wx],
  [90, 1000, ali],
  [120, 100, wx],
]

/** Fills the balance log from the demo user's top-ups, and from the orders that were paid from the balance. */
export function seedBalance(demoUser: User) {
  for (const [daysAgo, amount, way] of topUps)
    bookMoney(demoUser, '充值', toFen(amount), way, `${day(-daysAgo)} 10:20:45`)
  for (const { paidBy, detail, pay_price, payment_time, refunds } of demoUser.has.orders) {
    if (!paidBy) continue
    bookMoney(demoUser, '消费', toFen(pay_price), subjectOf(detail), payment_time)
    for (const { money, refund_time } of refunds)
      if (refund_time) bookMoney(demoUser, '退款', toFen(money), subjectOf(detail), refund_time)
  }
  bookMoney(demoUser, '返现', toFen(19.9), '导游词晨读打卡', `${day(-22)} 09:00:00`)
}
