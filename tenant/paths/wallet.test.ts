/*
 * Checks how money gets into and out of a wallet, reading the effects back as a balance or a log.
 * A top-up through a payment provider is credited when receivePayment reports it. One through the
 * phone's store takes two steps: noteStorePayment records the transaction, and the buyer's
 * confirmation then credits the order.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { WalletIndex, WalletLogEntry } from '../../src/common/api/wallet'
import { receivePayment } from '../rules/cashier.ts'
import { actAsMerchant } from '../rules/merchant.ts'
import { noteStorePayment } from '../rules/topUps.ts'
import { asNullable } from '../rules/rows.ts'
import { newcomer, owner, world } from './testWorld.ts'

type Person = typeof owner

const balance = async (user: Person) => (await user('/wallet/myWallet')).user_money
const log = (type = 'all'): Promise<WalletLogEntry[]> => owner('/wallet/log', { type, limit: 100 })
/**
 * The caller's fields come last, so that a case can replace pay_type, as the one with yue does.
 */
const order = (user: Person, sent: object) => user('/wallet/createOrder', { pay_type: 'wx', isgzh: 0, ...sent })

it('credits a paid package once, with its coupons and points', async () => {
  const { list }: WalletIndex = await newcomer('/wallet/index')
  const { price, coupon_num, gift_integral } = asNullable(list)!.find(({ is_default }) => is_default)!
  const { payment, pay_status } = await order(newcomer, { price, is_ios: false })
  // An order alone must leave the balance at 0.00.
  expect([pay_status, await balance(newcomer)]).toEqual(['paying', '0.00'])

  for (const time of [1, 2]) expect(receivePayment(world, payment), `time ${time}`).toBe(true)
  expect(await balance(newcomer)).toBe('300.00')
  expect((await newcomer('/user/personalTalentData')).base.integral).toBe(gift_integral)
  expect(await newcomer('/user/myCoupon', { status: 'wait' })).toHaveLength(Number(coupon_num))
})

// The text 1e9 reads as a valid number and so fails on the maximum instead. A store order has to
// match a package: 51 is refused, while 50 is accepted further down.
it.each([
  [{ price: 0, isIos: false }, '大于0'],
  [{ price: '-20', isIos: false }, '大于0'],
  [{ price: '二十', isIos: false }, '大于0'],
  [{ price: '12.345', isIos: false }, '两位小数'],
  [{ price: '1e9', isIos: false }, '单次最多'],
  [{ price: 50, is_ios: false, pay_type: 'yue' }, '余额不能用于储值'],
  [{ price: 51, is_ios: true }, '套餐已调整'],
])('refuses to top up with %o', async (sent, message) => {
  await expect(order(owner, sent)).rejects.toThrow(message)
})

it('writes every payment into the log, which adds up to the balance', async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  const before = await log()
  receivePayment(world, (await order(owner, { price: '20.05', isIos: false, pay_type: 'ali' })).payment)
  await owner('/order/create', { type: 'normal', product_id: 309, attr_id: 3091, number: 1, pay_type: 'yue' })
  await owner('/user/applyRefund', { order_id: 7013, selids: [70130, 70131], type: 1, explain: '买错了' })
  actAsMerchant(world, (await owner('/user/orderDetail', { id: 7013 })).order_no)

  const after = await log()
  // The log is newest first, so cutting the old entries off its end leaves the new ones. This
  // needs at least one old entry, since slice(0, -0) returns nothing.
  expect(after.slice(0, -before.length)).toMatchObject([
    { remark: '退款-导游资格考试教材全套（共四册）等2种商品', amount: '187.80' },
    { remark: '消费-法律法规一百个高频考点', amount: '-44.91' },
    { remark: '充值-支付宝', amount: '20.05' },
  ])
  // The amounts are added as floating-point numbers, so the sum must be rounded to two decimals
  // before it can equal the balance's text.
  expect(await balance(owner)).toBe(after.reduce((sum, { amount }) => sum + Number(amount), 0).toFixed(2))
  const [added, taken] = [await log('add'), await log('minus')]
  expect([added.length + taken.length, taken.some(({ amount }) => Number(amount) > 0)]).toEqual([after.length, false])
})

describe('a top-up through the phone’s store', () => {
  let order_no: string
  const orderInStore = async () => (await order(owner, { price: 50, is_ios: true })).payment.order_no
  const pay = (order_no: string, transactionIdentifier: string, price = 50) =>
    noteStorePayment(world, { order_no, transactionIdentifier, productId: `pellora.wallet.${price}` })

  beforeEach(async () => void (order_no = await orderInStore()))

  // The confirmation names T1 in each case. If T2 was paid, the order counts as done, yet
  // confirming T1 fails and the balance stays at 86.50. If T1 was paid, it becomes 86.50 + 50 =
  // 136.50.
  it.each([
    ['the buyer has paid', owner, 'T1', true, '136.50'],
    ['the buyer hasn’t paid', owner, undefined, false, '86.50'],
    ['the buyer has made another payment', owner, 'T2', true, '86.50'],
    ['another user asks', newcomer, 'T1', false, '86.50'],
  ])('is credited only after its own payment: %s', async (_, user, transaction, isDone, left) => {
    if (transaction) pay(order_no, transaction)
    const confirm = () => user('/wallet/setOrderStatus', { order_no, status: 1, transactionIdentifier: 'T1' })
    // The second round repeats the confirmation, which must succeed again without adding another
    // 50.
    for (const time of [1, 2]) {
      expect(await user('/wallet/getOrderIsDone', { order_no }), `time ${time}`).toBe(isDone)
      if (left === '136.50') await confirm()
      else await expect(confirm()).rejects.toThrow('尚未支付')
    }
    expect([await balance(owner), await balance(newcomer)]).toEqual([left, '0.00'])
  })

  it('accepts one payment for its own product, and no other order accepts the same payment', async () => {
    const other = await orderInStore()
    // The calls run from left to right: a wrong product, an unknown order, the right payment, and
    // its repeat, which is accepted too.
    expect([pay(order_no, 'T1', 100), pay('1', 'T1'), pay(order_no, 'T1'), pay(order_no, 'T1')]).toEqual([
      false,
      false,
      true,
      true,
    ])
    // The first order keeps T1 and refuses T2. T1 is then taken for the other order, but T2 is
    // still free for it.
    expect([pay(order_no, 'T2'), pay(other, 'T1'), pay(other, 'T2')]).toEqual([false, false, true])
  })
})
