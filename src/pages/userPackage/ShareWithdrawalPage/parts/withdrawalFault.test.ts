import { expect, it } from 'vitest'
import { withdrawalFault } from './withdrawalFault'

const filledIn = { amount: '9', extra_info: '13800000001', name: '李晓雯' }
const noAmount = '请输入提现金额'

it.each([
  [{}, '12.50', undefined],
  // Compared as texts, "9" would be more than "12.50", and "100" less.
  [{ amount: '100' }, '12.50', '提现金额不能大于可提现金额12.50'],
  [{ amount: '12.5' }, '12.50', undefined],
  [{ amount: '12.51' }, 12.5, '提现金额不能大于可提现金额12.5'],
  [{ amount: '', extra_info: '', name: '' }, 12.5, noAmount],
  [{ amount: '0.00' }, 12.5, noAmount],
  [{ amount: '-5' }, 12.5, noAmount],
  [{ amount: '五元' }, 12.5, noAmount],
  [{ amount: '1e1' }, 12.5, noAmount],
  [{ extra_info: '', name: '' }, 12.5, '请输入支付宝账号'],
  [{ name: '' }, 12.5, '请输入姓名'],
])('%o of a balance of %s: %s', (typed, balance, fault) => {
  expect(withdrawalFault({ ...filledIn, ...typed }, balance)).toBe(fault)
})
