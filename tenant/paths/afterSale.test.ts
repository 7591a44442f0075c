/*
 * Plays orders through what can follow payment: shipping, refund, return, exchange, refusal and
 * review. The buyer acts through requests of `owner`, and `merchant` takes the shop's next step,
 * so the sequence of these calls is the scenario itself. `find` reaches into the stored order for
 * line ids and for direct changes, while `detail` and `balance` check what the buyer is sent.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { ProductReview } from '../../src/common/api/comment'
import type { Order, UserPaths } from '../../src/common/api/user'
import { findByMobile } from '../rules/accounts.ts'
import { actAsMerchant } from '../rules/merchant.ts'
import { asNullable } from '../rules/rows.ts'
import { owner, visitor, world } from './testWorld.ts'

type Detail = ReturnType<UserPaths['/user/orderDetail']>

/** Orders of the owner: two lines that wait to be shipped, two that are on their way, and one order that was received. */
const [paid, sent, received] = [7013, 7012, 7011]

/**
 * Returns the stored order itself, not a reply, so a test that assigns to it changes what later
 * requests see.
 */
const find = (id: number) => findByMobile(world, '13800000001')!.has.orders.find((order) => order.id === id)!
const detail = (id: number, show_refund_text?: 1 | 2): Promise<Detail> =>
  owner('/user/orderDetail', { id, show_refund_text })
/**
 * Takes one pending step of the shop per call, or refuses the request when `refuses` is true. How
 * often it runs between two actions of the buyer therefore matters.
 */
const merchant = (id: number, refuses = false) => actAsMerchant(world, find(id).order_no, refuses)
const balance = async () => Number((await owner('/wallet/myWallet')).user_money)

const linesOf = (id: number) => find(id).detail.map(({ od_id }) => od_id)
/** Asks for a refund of all lines by default. The amount is far too high on purpose: the server has to ignore it. */
const ask = (order_id: number, request: object = {}) =>
  owner('/user/applyRefund', {
    order_id,
    type: 1,
    selids: linesOf(order_id),
    explain: '买错了',
    money: 9999,
    ...request,
  })

// `void` is needed because Vitest calls a function returned from `beforeEach` as a cleanup, and a
// spy is a function.
beforeEach(() => void vi.spyOn(console, 'info').mockImplementation(() => {}))

it('ships an order, and then shows where the parcel is', async () => {
  expect(await owner('/user/expressQuery', { order_id: paid })).toEqual([])
  merchant(paid)
  expect(await detail(paid)).toMatchObject({ status: 3, express_info: { name: '顺丰速运' } })
  expect(await owner('/user/expressQuery', { order_id: paid })).toMatchObject([
    { status: '已揽收' },
    { status: '已发货' },
  ])
  // Nothing is left to do for a shipped order, and the returned text says so instead of an error.
  expect(merchant(paid)).toContain('没有需要')
})

it('refunds one of two lines to the balance, and the buyer can still return the other', async () => {
  const before = await balance()
  const [first, second] = linesOf(sent)
  await ask(sent, { type: 2, selids: [first] })
  expect(await detail(sent, 2)).toMatchObject({ status: 6, detail: [{ is_refund: 1 }, { is_refund: 0 }] })

  merchant(sent)
  const { status, ...order } = await detail(sent, 2)
  const refund = asNullable(order.refund)
  expect([status, refund]).toMatchObject([7, { refund_status: 108, is_agree: 1 }])
  // The time left is in seconds: 6 * 86,400 = 518,400, so the buyer has more than six days to send
  // the goods back.
  expect(refund!.morerefundbacktime).toBeGreaterThan(6 * 86_400)
  // An extra step of the shop while the goods are still with the buyer must not skip ahead: the
  // tracking number is accepted after it.
  merchant(sent)
  await owner('/user/addrefundNumber', { refund_id: refund!.id, express: '圆通速递', number: 'YT1' })
  await expect(owner('/user/revokeRefund', { order_id: sent })).rejects.toThrow('不能撤销')

  // This step follows the tracking number and leaves the balance alone. The money comes with the
  // next one.
  merchant(sent)
  expect(await balance()).toBe(before)
  merchant(sent)
  // The line costs 45.00 of 84.80. With shipping, 92.80 were paid.
  expect(await balance()).toBeCloseTo(before + 49.24)
  // The exact share is 45.00 / 84.80 * 92.80 = 49.245..., which is cut to 49.24. What can still be
  // refunded is the rest: 92.80 - 49.24 = 43.56.
  expect(await detail(sent, 1)).toMatchObject({
    status: 3,
    can_refund_money: '43.56',
    detail: [{ order_status: 8 }, { order_status: 0 }],
  })
  // By default `ask` names both lines. The first is already refunded, so the request as a whole is
  // refused.
  await expect(ask(sent)).rejects.toThrow('请选择退款商品')

  await ask(sent, { selids: [second] })
  merchant(sent)
  // The second line gets the remainder, 49.24 + 43.56 = 92.80, so rounding loses no cent.
  expect(await balance()).toBeCloseTo(before + 92.8)
  expect(await detail(sent)).toMatchObject({ status: 8 })
})

it('finishes an exchange when the buyer has received the new goods', async () => {
  await ask(received, { type: 3 })
  merchant(received)
  await owner('/user/addrefundNumber', { refund_id: find(received).refunds[0].id, express: '圆通速递', number: 'YT1' })
  merchant(received)
  // The buyer can't confirm before the shop has taken one more step, after which the request
  // stands at 114 and the receipt is accepted.
  await expect(owner('/user/confirmReceiving', { order_id: received })).rejects.toThrow('状态已变化')
  merchant(received)
  expect(await detail(received, 2)).toMatchObject({ status: 7, refund: { refund_status: 114, money: 0 } })
  await owner('/user/confirmReceiving', { order_id: received })
  expect(await detail(received)).toMatchObject({ status: 9, detail: [{ order_status: 9 }] })
})

it('ships the whole order when one line is exchanged before shipping', async () => {
  await ask(paid, { type: 3, selids: [linesOf(paid)[1]] })
  merchant(paid)
  await owner('/user/confirmReceiving', { order_id: paid })
  // Only the second line was exchanged, so it ends at 9 while the other stays at 0. The order
  // itself becomes 4, not 9 as when its only listed line was exchanged.
  expect(await detail(paid)).toMatchObject({ status: 4, detail: [{ order_status: 0 }, { order_status: 9 }] })
})

it.each([
  ['refused', '商家已拒绝', () => merchant(paid, true)],
  ['withdrawn', '买家已撤销', () => owner('/user/revokeRefund', { order_id: paid })],
])('an order gets its earlier status back when its request is %s', async (_, refund_status_name, end) => {
  await ask(paid)
  await end()
  expect(await detail(paid, 1)).toMatchObject({ status: 1, can_refund_money: '187.80' })
  expect(await owner('/user/refundList', { order_id: paid })).toMatchObject([{ platform: 1, refund_status_name }])
  // No request is open any more, so a refusal has to leave the paid order as it is.
  merchant(paid, true)
  expect(await detail(paid)).toMatchObject({ status: 1 })
})

it.each([
  ['no line', { selids: [] }, '请选择退款商品'],
  ["another order's line", { selids: [sent * 10] }, '请选择退款商品'],
  ['no explanation', { explain: ' ' }, '请补充描述'],
  ['a return before shipping', { type: 2 }, '不支持'],
])('refuses a request with %s', async (_, request, message) => {
  await expect(ask(paid, request)).rejects.toThrow(message)
  // A refused request leaves no trace: the status stays 1 and no refund is attached.
  expect(await detail(paid)).toMatchObject({ status: 1, hasrefund: 0 })
})

it.each<[Partial<Order>, number[], string[]]>([
  [{ pay_price: '10.00' }, [5, 5, 5], ['3.33', '3.33', '3.34']],
  [{ pay_price: '0.01' }, [5, 5], ['0.00', '0.01']],
  [{ pay_price: '228.00', vip_level_fee: '198.00' }, [10, 20], ['10.00', '20.00']],
  [{ pay_price: '0.00' }, [0], ['0.00']],
])('for an order with %j, lines at %j get refunds of %j', async (amounts, prices, shares) => {
  const order = find(7017)
  Object.assign(order, amounts)
  // The copies keep the `od_id` of the stored lines, which `linesOf` needs. A row with more prices
  // than the order has lines would produce lines without an id.
  order.detail = prices.map((sale_price, index) => ({ ...order.detail[index], sale_price, num: 1 }))
  const asked = linesOf(7017).map((line) => owner('/user/chooseRefundData', { order_id: 7017, selids: [line] }))
  expect((await Promise.all(asked)).map(({ refund_money }) => refund_money)).toEqual(shares)
})

it('takes the reviews of an order once, and shows each at its product', async () => {
  const content = find(7017).detail.map((line) => ({ ...line, descscore: 4, content: `关于${line.product.name}` }))
  const review = (texts: object[]) => owner('/user/creatEvaluate', { order_id: 7017, content: texts })
  // Without the first line the set is incomplete, and nothing is saved, since the full set is
  // still accepted afterwards.
  await expect(review(content.slice(1))).rejects.toThrow('请填写评价内容')
  await review(content)
  await expect(review(content)).rejects.toThrow('已评价')
  expect(await detail(7017)).toMatchObject({ is_comment: 1, cancomment: 0 })

  for (const { product, content: text } of content) {
    const { data }: { data: ProductReview[] } = await visitor('/comment/list', { product_id: product.id })
    expect(data[0]).toMatchObject({ nickname_two: '李**雯', score: 4 })
    // A last index of 0 proves two things at once: the review comes first, and the same text does
    // not appear again further down.
    expect(data.map((each) => each.content).lastIndexOf(text)).toBe(0)
  }
})
