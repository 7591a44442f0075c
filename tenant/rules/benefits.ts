import type { CouponSummary, Loose } from '../../src/common/api/records'
import type { CouponTab, HeldCoupon, IncomeEntry, IncomeSummary } from '../../src/common/api/user'
import type { User } from '../state/user.ts'

const couponStates = { wait: '去使用', use: '已使用', expire: '已过期' }

export function holdCoupon(coupon: CouponSummary, tab_type: CouponTab = 'wait'): HeldCoupon {
  const { id, name, discount_type, discount_amount, min_pay_amount, consume_desc, valid_end_time, products } = coupon
  return {
    coupon_id: Number(id),
    coupon_name: name,
    discount_type,
    discount_amount,
    min_pay_amount,
    rang_name: consume_desc,
    products,
    status_str: couponStates[tab_type],
    tab_type,
    valid_end_time,
  }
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

export const isPaidMember = ({ record }: User) => Number(record.level?.level_type) === 2
