import type { CouponSummary, Loose, PackageCouponEntry } from '../../src/common/api/records'
import type { CouponTab, IncomeEntry, IncomeSummary } from '../../src/common/api/user'
import type { CouponInHand, User } from '../state/user.ts'
import type { World } from '../state/world.ts'

const couponStates = { wait: '去使用', use: '已使用', expire: '已过期' }

export const marked = (tab_type: CouponTab) => ({ tab_type, status_str: couponStates[tab_type] })

/** A coupon in its holder's wallet, where it has an id of its own. */
export function holdCoupon(ownId: number, coupon: CouponSummary, tab_type: CouponTab = 'wait'): CouponInHand {
  const { id, name, discount_type, discount_amount, min_pay_amount, consume_desc, valid_end_time, products } = coupon
  return {
    id: ownId,
    coupon_id: Number(id),
    coupon_name: name,
    discount_type,
    discount_amount,
    min_pay_amount,
    rang_name: consume_desc,
    products,
    valid_end_time,
    ...marked(tab_type),
  }
}

/** Puts so many copies of each coupon into his wallet. */
export function giveCoupons(world: World, { has }: User, granted: PackageCouponEntry[]) {
  for (const { num, detail } of granted)
    has.coupons.unshift(...Array.from({ length: Number(num) }, () => holdCoupon(world.newId(), detail)))
}

export function incomeOf({ has, alipay }: User): IncomeSummary {
  const sum = (amounts: Loose[]) => amounts.reduce<number>((total, amount) => total + Number(amount), 0)
  const earned = (rows: IncomeEntry[]) => sum(rows.map(({ amount }) => amount))
  const drawn = (...states: number[]) =>
    sum(has.withdrawals.filter(({ audit_status }) => states.includes(Number(audit_status))).map(({ price }) => price))
  const settled = has.income.filter(({ status }) => status === 1)
  return {
    amount: (earned(settled) - drawn(0, 1, 3, 4)).toFixed(2),
    total_amount: earned(has.income).toFixed(2),
    get_amount: drawn(3).toFixed(2),
    frozen_amount: drawn(0, 1, 4).toFixed(2),
    alipay,
  }
}
