import type { Loose } from '@/common/api/records'
import { isAmount } from '../../components/isAmount'
import { aboveZero, asNumber } from '@/common/utils/loose'

interface WithdrawalForm {
  amount: string
  /** The account. */
  extra_info: string
  /** The name of the account's owner. */
  name: string
}

/** Returns the error message for a form, or undefined if the form can be sent. */
export function withdrawalFault({ amount, extra_info, name }: WithdrawalForm, balance: Loose) {
  if (!isAmount(amount) || !aboveZero(amount)) return '请输入提现金额'
  if (Number(amount) > asNumber(balance)) return `提现金额不能大于可提现金额${balance}`
  if (!extra_info) return '请输入支付宝账号'
  if (!name) return '请输入姓名'
}
