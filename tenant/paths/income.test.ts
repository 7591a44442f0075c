/*
 * Tests withdrawals from a user's income by comparing the summary before and after each request.
 * The tests share the `summary` and `withdraw` helpers, which both act as `owner`.
 */
import { expect, it } from 'vitest'
import type { IncomeSummary } from '../../src/common/api/user'
import { owner } from './testWorld.ts'

const summary = (): Promise<IncomeSummary> => owner('/user/incomeIndex')
const withdraw = (amount: number | string) =>
  owner('/user/incomeWithdrawal', { name: '李建国', extra_info: '13900000008', pay_type: 2, amount })

it('a withdrawal lowers the balance, waits for the merchant and saves the account that gets the money', async () => {
  const before = await summary()
  await withdraw('28.4')
  const after = await summary()
  // Spreading `before` also checks that no other field changes. Amounts are texts with two
  // decimals, hence the conversion: 28.4 is logged as 28.40.
  expect(after).toEqual({
    ...before,
    amount: (Number(before.amount) - 28.4).toFixed(2),
    frozen_amount: (Number(before.frozen_amount) + 28.4).toFixed(2),
    alipay: { real_name: '李建国', alipay_no: '13900000008' },
  })
  expect((await owner('/user/incomeWithdrawalLog'))[0]).toMatchObject({ audit_status: 0, price: '28.40' })
  // the user can withdraw everything that is left, but not a fen more
  await expect(withdraw(Number(after.amount) + 0.01)).rejects.toThrow(`不能大于可提现金额${after.amount}`)
  // Sends the balance back as the text that the summary gave, and leaves exactly 0.00.
  await withdraw(after.amount)
  expect((await summary()).amount).toBe('0.00')
})

it.each([
  [0, '请输入提现金额'],
  [-5, '请输入提现金额'],
  ['五元', '请输入提现金额'],
  ['1.005', '最多两位小数'],
])('refuses to withdraw %s', async (amount, message) => {
  await expect(withdraw(amount)).rejects.toThrow(message)
})
