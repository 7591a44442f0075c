import type { User } from '../state/user.ts'
import { now } from './dates.ts'
import { inYuan, toFen } from './pricing.ts'

/** The balance of a wallet in fen. It is the sum of the wallet's log. */
export const balanceOf = ({ has }: User) => has.balanceLog.reduce((sum, { amount }) => sum + toFen(amount), 0)

/** Adds an entry to the wallet's log. `fen` is positive, also for a purchase ('消费'), which lowers the balance. */
export function bookMoney(
  { has }: User,
  kind: '充值' | '消费' | '退款' | '返现',
  fen: number,
  about: string,
  create_time = now(),
) {
  if (!fen) return
  const amount = inYuan(kind === '消费' ? -fen : fen)
  has.balanceLog.unshift({ remark: `${kind}-${about}`, amount, create_time })
}
