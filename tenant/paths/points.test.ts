/*
 * Tests how users earn points by signing in and by doing tasks, and how they exchange them. Most
 * steps send a request as `newcomer`, then read the points centre again to see the effect.
 * Exchanges use `owner`, who has points to spend. `actAsMerchant` plays the part of the merchant,
 * without a request.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { IntegralCenterInfo } from '../../src/common/api/IntegralCenter'
import type { IntegralOrderDetail, IntegralOrderSummary } from '../../src/common/api/IntegralProduct'
import { actAsMerchant } from '../rules/merchant.ts'
import { newcomer, owner, start, visitor, world } from './testWorld.ts'

const centre = (user = newcomer): Promise<IntegralCenterInfo> => user('/IntegralCenter/index')
const log = (type: 'add' | 'minus', user = newcomer) => user('/user/integralLog', { type, limit: 100 })

afterEach(() => void vi.useRealTimers())

it('takes one sign-in a day, and gives more points for several days in a row', async () => {
  // Fakes only the date, so real timers keep running. Months count from 0, so this is 5 March.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 5, 9) })
  const earned: number[] = []
  // Signs in on the given day of March, records the points gained and returns the state after it.
  // `anto_sign` is 1 as long as the user can still sign in that day.
  const signInOn = async (date: number) => {
    vi.setSystemTime(new Date(2025, 2, date, 9))
    const before = await centre()
    expect(before.sign_info.anto_sign).toBe(1)
    await newcomer('/IntegralCenter/sign')
    const after = await centre()
    earned.push(Number(after.user_integral) - Number(before.user_integral))
    return after.sign_info
  }
  for (const date of [5, 6]) await signInOn(date)
  const { anto_sign, continuous_day, date_array } = await signInOn(7)
  // The third day in a row gives 5 points instead of 2, and `anto_sign` is 0 after the sign-in.
  expect([anto_sign, continuous_day, earned]).toEqual([0, 3, [2, 2, 5]])
  // The list has seven days: the three with a sign-in, of which the last is shown as today, and
  // four to come.
  expect(date_array.map(({ is_sign, show_day }) => (is_sign ? show_day : ''))).toEqual([
    '03.05',
    '03.06',
    '今天',
    '',
    '',
    '',
    '',
  ])
  expect((await newcomer('/study/getStudyStatistics')).is_sign).toBe(1)
  await expect(newcomer('/IntegralCenter/sign')).rejects.toThrow('今日已签到')

  // a missed day starts a new streak
  expect(await signInOn(9)).toMatchObject({ continuous_day: 1 })
  // Skipping 8 March brings the reward back to 2 points.
  expect(earned).toEqual([2, 2, 5, 2])
  expect(await log('add')).toHaveLength(4)
})

it('turns the reminder on and off again', async () => {
  // The items of the array are evaluated in order, so the centre is read after the switch.
  expect([await newcomer('/IntegralCenter/signNotice'), (await centre()).integral_sign_notice]).toEqual([1, 1])
  expect([await newcomer('/IntegralCenter/signNotice'), (await centre()).integral_sign_notice]).toEqual([0, 0])
})

describe('a task', () => {
  // Reads the centre anew on each call, so the flags are current. The source identifies a task in
  // either list.
  const taskOf = async (source: number) => {
    const { task_once, task_daily } = await centre()
    return [...task_once, ...task_daily].find((task) => task.source === source)!
  }
  const mobile = '13800000002'
  // Repeated calls with the same mobile go one step further each time: the first joins the group,
  // the second follows the account and the third adds the teacher.
  const scan = (times: number) => {
    for (let time = 0; time < times; time++) actAsMerchant(world, mobile)
  }
  const order = () => newcomer('/order/create', { product_id: 308, attr_id: 3081, number: 1, pay_type: 'wx' })
  const clockIn = async () => {
    await newcomer('/product/getFreePower', { product_id: 1109 })
    await newcomer('/Clock/homeWorkSubmit', { content_id: 110901, content: '四是四' })
  }
  // This answer is wrong, but the task asks only for an answer.
  const practise = async () => (await start({ practice_type: 'chapter', target_id: 50101 })).give(501010001, 'A')

  it.each([
    ['an order', 20, order],
    ['editing the profile', 21, () => newcomer('/user/userInfoEdit', { real_name: '陈默' })],
    ['sharing', 22, () => newcomer('/IntegralCenter/setShareLog')],
    ['a lesson', 23, () => order().then(() => newcomer('/study/log', { source_id: 308001, time: 5 }))],
    ['an answer', 24, practise],
    ['joining the group', 25, () => scan(1)],
    ['following the account', 26, () => scan(2)],
    ['adding the teacher', 27, () => scan(3)],
    ['clocking in', 28, clockIn],
  ])('is done by %s, and gives its points once', async (_, source, act) => {
    const { id, integral } = await taskOf(source)
    const claim = () => newcomer('/IntegralCenter/receive', { task_id: id })
    // Claiming before the act shows that the task isn't done from the start, so the act must be
    // what completes it.
    await expect(claim()).rejects.toThrow('请先完成任务')
    await act()
    expect(await taskOf(source)).toMatchObject({ can_revieve: 1, is_revieve: 0 })
    await claim()
    // `can_revieve` stays 1 after the claim; `is_revieve` is what tells that the points were
    // given.
    expect(await taskOf(source)).toMatchObject({ can_revieve: 1, is_revieve: 1 })
    await expect(claim()).rejects.toThrow('已领取')
    // The newcomer starts without points, and the act itself gives none, so the total equals the
    // reward of this task.
    expect((await centre()).user_integral).toBe(integral)
  })

  it('for each day has to be done again on the next', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 5, 9) })
    // A signed-out user can report sharing, too, without an error.
    await visitor('/IntegralCenter/setShareLog')
    await newcomer('/IntegralCenter/setShareLog')
    await newcomer('/IntegralCenter/receive', { task_id: (await taskOf(22)).id })
    vi.setSystemTime(new Date(2025, 2, 6, 9))
    // On the next day both flags are back at 0, so neither the act nor the claim carries over.
    expect(await taskOf(22)).toMatchObject({ can_revieve: 0, is_revieve: 0 })
  })
})

describe('an exchange', () => {
  const orders = (): Promise<IntegralOrderSummary[]> => owner('/IntegralProduct/order')
  const detail = (order_id: unknown): Promise<IntegralOrderDetail> =>
    owner('/IntegralProduct/orderDetail', { order_id })

  it('of goods waits until the merchant ships them', async () => {
    vi.spyOn(console, 'info').mockImplementation(() => {})
    await owner('/IntegralProduct/exchange', { id: 9, number: 2, address_id: 6002 })
    // The newest order comes first in the list.
    const [{ id, order_no, pay_price, detail: lines }] = await orders()
    // The price of a line is its total: 400 for both pieces, the same as `pay_price`.
    expect([pay_price, lines]).toEqual([400, [expect.objectContaining({ price: 400, num: 2 })]])
    expect(await detail(id)).toMatchObject({ order_no, status: 1, user_address: { name: '李建国' } })
    expect(await detail(id)).not.toHaveProperty('express_info')

    // Given an order number instead of a mobile, the merchant ships the order. Its status goes
    // from 1 to 3, and the express details appear.
    expect(actAsMerchant(world, order_no)).toBe('商家已发货')
    expect(await detail(id)).toMatchObject({
      status: 3,
      express_info: { name: '顺丰速运' },
      shipping_time: expect.any(String),
    })
    // Someone else's order gets the same answer as one that doesn't exist.
    await expect(newcomer('/IntegralProduct/orderDetail', { order_id: id })).rejects.toThrow('记录不存在')
  })

  it('of a coupon is done at once', async () => {
    await owner('/IntegralProduct/exchange', { id: 13, number: 1 })
    const [{ id }] = await orders()
    // A coupon needs no address and no merchant, so the order has its final status, 4, straight
    // away.
    expect(await detail(id)).toMatchObject({ status: 4, user_address: undefined })
  })
})
