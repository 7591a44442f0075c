/*
 * Checks who can start an exam paper, how one is bought, and which unfinished practice is offered
 * again. The orders are made through the app's paths, while payments from outside go straight to
 * `receivePayment`. The amounts and access codes need the owner's initial balance and papers at
 * the start of each test.
 */
import { expect, it } from 'vitest'
import { findByMobile } from '../rules/accounts.ts'
import { receivePayment } from '../rules/cashier.ts'
import { newcomer, owner, world } from './testWorld.ts'

/**
 * The table below names its users by key, so that the name can also appear in the title of the
 * test.
 */
const users = { owner, newcomer }

const [withBank, soldAlone, forMembers, tooExpensive] = [501002, 501006, 501008, 501014]

const order = (paper_id: number, pay_type: string) => owner('/question/createOrder', { paper_id, pay_type })
const powerOf = async (id: number) => (await owner('/question/paperInfo', { id })).power
const balance = async () => (await owner('/wallet/myWallet', {})).user_money

it.each([
  ['owner', withBank, 1, true],
  ['newcomer', withBank, 0, false],
  ['owner', forMembers, 2, true],
  ['newcomer', forMembers, 2, false],
  ['owner', soldAlone, 3, false],
] as const)('for the %s, paper %i has access code %i, and can be started: %s', async (who, id, power, canStart) => {
  // The code alone doesn't decide: code 2 lets the owner start the paper but not the newcomer.
  expect(await users[who]('/question/paperInfo', { id })).toMatchObject({ power })
  const start = users[who]('/question/createPractice', { practice_type: 'exam', target_id: id })
  if (canStart) expect(await start).toBeGreaterThan(0)
  else await expect(start).rejects.toThrow('您还没有开通该试卷')
})

it('takes the price from the balance only once, and nothing if it refuses the order', async () => {
  // The two refusals come before the purchase, so anything they took would show in the balance at
  // the end.
  await expect(order(tooExpensive, 'yue')).rejects.toThrow('余额不足')
  await expect(order(withBank, 'yue')).rejects.toThrow('不单独出售')
  expect(await order(soldAlone, 'yue')).toMatchObject({ pay_status: 'done' })
  await expect(order(soldAlone, 'yue')).rejects.toThrow('已购买')
  // The balance is 86.50 when it isn't used, as in the next test, so one price of 86.50 - 66.60 =
  // 19.90 was taken, and the second order took nothing.
  expect([await balance(), await powerOf(soldAlone), await powerOf(tooExpensive)]).toEqual(['66.60', 1, 3])
})

it('accepts only one payment for a paper that was ordered twice', async () => {
  const first = await order(soldAlone, 'ali')
  const second = await order(soldAlone, 'wx')
  // Two open orders for one paper are allowed, but neither opens it before it is paid.
  expect(await powerOf(soldAlone)).toBe(3)

  // The order matters here. The second order is paid first, and a repeated notice of the same
  // payment is accepted again; after that the other order is refused, as is an unknown payment.
  const accepted = [second.payment, second.payment, first.payment, 'made up'].map((payment) =>
    receivePayment(world, payment),
  )
  expect(accepted).toEqual([true, true, false, false])
  // The paper is stored once, although a payment for it was accepted twice.
  expect(findByMobile(world, '13800000001')!.has.papers).toEqual([soldAlone])
  expect(await balance()).toBe('86.50')
})

it('finds the unfinished practice of several papers, even if another paper was handed in later', async () => {
  const start = (target_id: number) => owner('/question/createPractice', { practice_type: 'exam', target_id })
  // Started first and never handed in, so it must be found although the other practice is newer.
  const left = await start(501001)
  await owner('/question/submit', { practice_id: await start(withBank) })
  const last = await owner('/question/lastPractice', { practice_type: 'exam', target_ids: `501001,${withBank}` })
  expect(last.practice_id).toBe(left)
})
