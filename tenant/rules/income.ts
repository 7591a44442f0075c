/** What users earn when they share products, and how they withdraw the money. */
import type { Loose, ProductSummary } from '../../src/common/api/records'
import type { IncomeSummary, UserPaths } from '../../src/common/api/user'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { now } from './dates.ts'
import { inYuan, toFen, toYuan } from './pricing.ts'
import { Refused } from './rows.ts'

/** In percent of the price. */
export const commissionRate = 10

/**
 * Rounds to whole fen: a price of 19.99 gives 1999 * 10 / 100 = 199.9, so 200 fen.
 */
export const commissionOn = ({ sale_price }: ProductSummary) =>
  inYuan(Math.round((toFen(sale_price) * commissionRate) / 100))

/**
 * Takes yuan but returns fen, so callers have to convert the result back.
 */
const sum = (amounts: Loose[]) => amounts.reduce<number>((total, amount) => total + toFen(amount), 0)

/**
 * With 100 credited, 30 withdrawn in state 3 and 20 in state 0, `amount` is 50, `get_amount` 30
 * and `frozen_amount` 20. A withdrawal in another state, such as 2, isn't subtracted, so its money
 * is available again. `total_amount` also includes income that isn't credited yet.
 */
export function incomeOf({ has: { income, withdrawals }, alipay }: User): IncomeSummary {
  const drawn = (...states: number[]) =>
    sum(withdrawals.filter(({ audit_status }) => states.includes(Number(audit_status))).map(({ price }) => price))
  const credited = sum(income.filter(({ status }) => status === 1).map(({ amount }) => amount))
  return {
    amount: inYuan(credited - drawn(0, 1, 3, 4)),
    total_amount: inYuan(sum(income.map(({ amount }) => amount))),
    get_amount: inYuan(drawn(3)),
    frozen_amount: inYuan(drawn(0, 1, 4)),
    alipay,
  }
}

type Withdrawal = Parameters<UserPaths['/user/incomeWithdrawal']>[0]

/** Asks the merchant to pay money out. Until the merchant refuses, the user can't ask for the same money again. */
export function withdraw(world: World, user: User, { name, extra_info, amount }: Withdrawal) {
  const fen = toFen(amount)
  const { amount: left } = incomeOf(user)
  // Written as a negation so that NaN is refused too.
  if (!(fen > 0)) throw new Refused('请输入提现金额')
  // An amount like 1.234 changes on the way to fen and back.
  if (toYuan(fen) !== Number(amount)) throw new Refused('提现金额最多两位小数')
  if (fen > toFen(left)) throw new Refused(`提现金额不能大于可提现金额${left}`)
  if (!extra_info || !name) throw new Refused('请填写支付宝账号和姓名')
  user.alipay = { real_name: name, alipay_no: extra_info }
  // State 0 counts as frozen in `incomeOf`, so the next request already finds less money.
  const facts = { audit_status: 0, remark: '', create_time: now(), price: inYuan(fen) }
  user.has.withdrawals.unshift({ id: world.newId(), ...facts })
}
