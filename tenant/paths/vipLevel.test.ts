/*
 * Takes a newcomer and an owner through buying, using and outliving memberships and savings cards,
 * by sending requests to the paths that an app would call. A purchase goes through buy, which
 * creates an order and reports its payment; the effects are then read back from the user's record,
 * coupons and offers. The date matters as much as the payments: it is moved forward within a test,
 * so the steps depend on their order, and the day counts add up from the test's start.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { OrderPreview } from '../../src/common/api/order'
import type { HeldCoupon } from '../../src/common/api/user'
import type { MemberOffers } from '../../src/common/api/vipLevel'
import { receivePayment } from '../rules/cashier.ts'
import { day } from '../rules/dates.ts'
import { asNullable } from '../rules/rows.ts'
import { newcomer, owner, start, world } from './testWorld.ts'

type Person = typeof owner

/**
 * Moves Date alone, as setSystemTime does while fake timers are off, so promises still settle
 * normally. Each call starts from the date already set: 24 days and then 7 make 31.
 */
const letDaysPass = (days: number) => vi.setSystemTime(Date.now() + days * 86_400_000)
// Without this, the next test would start on the shifted date.
afterEach(() => {
  vi.useRealTimers()
})

const course = { type: 'normal', product_id: 309, attr_id: 3091, number: 1 }

const record = (user: Person) => user('/user/personalTalentData')
const offers = (user: Person): Promise<MemberOffers> => user('/vipLevel/list')
/**
 * The limit has to stay above the largest count expected here, 14 coupons after two purchases, or
 * the page would cut the list.
 */
const couponsOf = (user: Person): Promise<HeldCoupon[]> => user('/user/myCoupon', { status: 'wait', limit: 100 })

/** Makes an order and pays for it. Reports the payment twice, as the provider may do. Returns the amount that was due. */
async function buy(user: Person, path: string, wish: object) {
  // pay_type comes after the spread, so it wins over one in the wish.
  const { payment } = await user(path, { ...wish, pay_type: 'wx' })
  // Both reports must be accepted. That the second one grants nothing more shows in the callers'
  // counts, such as 500 points after one purchase.
  for (let time = 0; time < 2; time++) expect(receivePayment(world, payment)).toBe(true)
  return new URLSearchParams(payment).get('amount')
}

/**
 * The price sent here must have no effect: the amount due is still that of the plan, 39.90 for 30
 * days.
 */
const buyLevel = (user: Person, vip_id: number, valid_date: number) =>
  buy(user, '/vipLevel/createOrder', { vip_id, valid_date, price: 0.01 })

describe('a member level', () => {
  it('costs the price of its plan, and every order extends it and brings its gifts again', async () => {
    // The rows build on one another, so they run in this order within one test: 30 days and then
    // 90 end on day 120, points go from 500 to 1000, coupons from 7 to 14 and gifts from 6 to 12.
    for (const [times, valid_date, price, end_time] of [
      [1, 30, '39.90', day(30)],
      [2, 90, '89.00', day(120)],
    ] as const) {
      expect(await buyLevel(newcomer, 5, valid_date)).toBe(price)
      const { level, base } = await record(newcomer)
      expect(level).toMatchObject({ id: 5, level_type: '2', status: 1, end_time })
      expect(base.integral).toBe(500 * times)
      expect(await couponsOf(newcomer)).toHaveLength(7 * times)
      expect(await newcomer('/user/myGift', { limit: 100 })).toHaveLength(6 * times)
    }
  })

  // Each act is a function, so that its request runs inside the test and not while the table is
  // built. The owner's level 4 already lasts until day 214, so the points add seven days and give
  // 221.
  it.each([
    ['an order', newcomer, () => buy(newcomer, '/order/create', { ...course, level_id: 4 }), 4, day(365)],
    ['a redeem code', newcomer, () => newcomer('/user/markingCode', { code: 'HUIYUAN5' }), 5, day(365)],
    ['points', owner, () => owner('/IntegralProduct/exchange', { id: 6, number: 1, address_id: 0 }), 4, day(221)],
  ])('also comes with %s', async (_, user, act, id, end_time) => {
    await act()
    expect((await record(user)).level).toMatchObject({ id, end_time })
  })

  it.each([
    ['users reach it by growth', { vip_id: 1, valid_date: 30 }],
    ['it has no such plan', { vip_id: 4, valid_date: 180 }],
  ])('is not for sale if %s', async (_, wish) => {
    await expect(newcomer('/vipLevel/createOrder', { ...wish, pay_type: 'wx' })).rejects.toThrow('套餐已调整')
  })

  it('replaces lower levels until it ends', async () => {
    // A level that isn't open yields an empty array, which flatMap drops. What remains are the end
    // dates of the open levels, in the order of the list.
    const ends = async () =>
      asNullable((await offers(owner)).list)!.flatMap(({ user_info: { open, end_time } }) => (open ? end_time : []))
    const gold = day(214)
    await buyLevel(owner, 5, 30)
    expect(await ends()).toEqual([gold, day(30)])
    // Six days before its end, level 5 is still in force, but its status is 2 instead of the 1 of
    // a fresh level.
    letDaysPass(24)
    expect((await record(owner)).level).toMatchObject({ id: 5, status: 2 })
    // This is day 31, one past the end of level 5. Level 4 returns with its old end date, so its
    // days went on running underneath.
    letDaysPass(7)
    expect((await record(owner)).level).toMatchObject({ id: 4, status: 1, end_time: gold })
    expect(await ends()).toEqual([gold])
  })
})

/** What only members can use, and how to find out whether a user can. */
const memberBenefits: Record<string, (user: Person) => Promise<boolean>> = {
  'lower prices': async (user) => ((await user('/order/sure', course)) as OrderPreview).priceData.vipDiscount === 9,
  'exclusive products': async (user) => (await user('/product/detail', { id: 307 })).power === 1,
  'privileges in the banks': async (user) => (await user('/question/isGoOpenLevel', { key: 4 })) === 1,
  "the members' bank": (user) =>
    start({ practice_type: 'chapter', target_id: 50202 }, user).then(
      () => true,
      () => false,
    ),
  'files of a pack': async (user) =>
    (await user('/ResourcePack/source', { pack_id: 1302 })).data.every(({ is_open }: { is_open: number }) => is_open),
}

/**
 * Promise.all keeps the order of the entries whichever answer arrives first, so the names can be
 * compared with Object.keys. A closed benefit becomes an empty array, which flat removes.
 */
async function openTo(user: Person) {
  const tried = await Promise.all(
    Object.entries(memberBenefits).map(async ([name, isOpen]) => ((await isOpen(user)) ? name : [])),
  )
  return tried.flat()
}

it('a membership opens everything that is for members, up to its last day', async () => {
  expect(await openTo(newcomer)).toEqual([])
  await buyLevel(newcomer, 4, 30)
  // Day 30 still counts in full; the benefits close on day 31.
  letDaysPass(30)
  expect(await openTo(newcomer)).toEqual(Object.keys(memberBenefits))
  letDaysPass(1)
  expect(await openTo(newcomer)).toEqual([])
  expect((await record(newcomer)).level).toBeUndefined()
})

describe('a savings card', () => {
  const card = async (user = owner) => (await offers(user)).cards[0]
  const week = (week_num: number, user = owner) => user('/VipLevel/changeWeek', { card_id: 1, week_num })
  // The key is the coupon's place in its week, counted from 0: claiming key 0 marks the first
  // entry of week 3 as received.
  const claim = (week_num: number, key: number, card_id = 1) =>
    owner('/VipLevel/reciveSavingCoupon', { card_id, week_num, key })

  it("gives each of this week's coupons once, and the checkout accepts them", async () => {
    // These figures fit a term of 56 days that ends on day 39. It began 16 days ago, which is two
    // weeks and two days, hence week 3 with five days left, today included.
    expect(await card()).toMatchObject({ open: true, now_week: 3, remaining_day: 5, save_money: 5 })
    expect((await card()).coupons[1]).toMatchObject({ is_revice: true, end_time: 0, coupon_status_str: '已使用' })

    await claim(3, 0)
    const [{ coupon_name, valid_end_time }] = await couponsOf(owner)
    expect([coupon_name, valid_end_time]).toEqual(['省钱卡立减3元券', day(6)])
    expect((await week(3))[0]).toMatchObject({ is_revice: true, coupon_status_str: '去使用' })
    // Here end_time counts seconds. The coupon lasts through day 6, so six whole days are left at
    // whatever hour this runs.
    expect((await week(3))[0].end_time).toBeGreaterThanOrEqual(6 * 86_400)
    const { user_coupon }: OrderPreview = await owner('/order/sure', course)
    expect(user_coupon).toMatchObject([{ discount_amount: 3 }])

    // Week 2 is over and week 4 hasn't begun, so both get the same answer. Key 6 lies beyond the
    // week's coupons, and a card of 56 days has no ninth week.
    for (const [refused, message] of [
      [claim(3, 0), '已领取过'],
      [claim(2, 1), '只能领取本周'],
      [claim(4, 0), '只能领取本周'],
      [claim(3, 6), '优惠券不存在'],
      [claim(1, 0, 4), '请先开通省钱卡'],
      [week(9), '没有这一周'],
    ] as const)
      await expect(refused).rejects.toThrow(message)
    expect((await week(3, newcomer))[0]).toMatchObject({ is_revice: false })
  })

  it('costs less to renew, and the new term begins when the old one ends', async () => {
    const order = () => buy(owner, '/VipLevel/createSavingCardOrder', { card_id: 1 })
    expect((await card()).end_time).toBe(day(39))
    expect(await order()).toBe('19.90')
    // Day 39 plus the 56 days of one more term, although buy reports the payment twice.
    const end_time = day(95)
    expect(await card()).toMatchObject({ now_week: 3, end_time })

    // Day 40 is the first of the new term, so the weeks start again at 1.
    letDaysPass(40)
    expect(await card()).toMatchObject({ now_week: 1, remaining_day: 7, end_time })
    await claim(1, 1)
    // This is day 96, one past the end. Once the card has lapsed, an order costs 29.90 and no
    // longer the 19.90 of a renewal.
    letDaysPass(56)
    expect(await card()).toMatchObject({ open: false, end_time: '' })
    expect(await order()).toBe('29.90')
  })
})
