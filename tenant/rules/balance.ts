import type { User } from '../state/user.ts'
import { now } from './dates.ts'
import { toFen, toYuan } from './pricing.ts'

/** The balance of a wallet is what its log adds up to, in fen. */
export const balanceOf = ({ has }: User) => has.balanceLog.reduce((sum, { amount }) => sum + toFen(amount), 0)

/** Writes a movement of so many fen into the log. Purchases take them away. */
export function bookMoney(
  { has }: User,
  kind: '充值' | '消费' | '退款' | '返现',
  fen: number,
  about: string,
  create_time = now(),
) {
  if (!fen) return
  // the app shows what was spent as a number, so that what came in reads like one, too
  const amount = String(toYuan(kind === '消费' ? -fen : fen))
  has.balanceLog.unshift({ remark: `${kind}-${about}`, amount, create_time })
}
