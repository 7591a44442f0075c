/*
 * Tests how an outside order number becomes a gift package, and how its coupons then pass between
 * a buyer and a friend. The helpers send requests as a given person, so each test reads as a
 * conversation between users. The exchange comes first, because it yields the rule_id and order_id
 * that the later claims need.
 */
import { expect, it } from 'vitest'
import type { PackageCouponRule, SharedCouponPackage } from '../../src/common/api/PackageQrcode'
import { newcomer, unpaidMember, world } from './testWorld.ts'

type Person = typeof newcomer

const exchange = (user: Person, order_code: string) => user('/PackageQrcode/exchange', { packge_id: '1', order_code })
const offers = (user: Person, link = {}): Promise<PackageCouponRule[]> => user('/PackageQrcode/getOnlyCoupon', link)
const couponsOf = async (user: Person) => (await user('/user/myCoupon', { status: 'wait', limit: 100 })).length

it.each([
  [39.8, 84, { coupons: 1, points: 100, level: undefined, products: [504] }],
  [199, 83, { coupons: 6, points: 800, level: 5, products: [318, 310, 503, 1102] }],
])('an order of %d yuan gives everything in rule %i', async (amount, rule_id, earned) => {
  // The amount alone picks the rule: 39.8 leads to rule 84 and 199 to rule 83. What is compared
  // below are whole totals, not differences, so anything that newcomer already held would show up
  // in them.
  world.outsideOrders.set('1', amount)
  expect(await exchange(newcomer, '1')).toMatchObject({ rule_id })
  const { base, level } = await newcomer('/user/personalTalentData')
  // Promise.all keeps the order of the types, so the expected product ids are listed by type 3,
  // then 5, then 11.
  const owned = await Promise.all([3, 5, 11].map((type) => newcomer('/user/myProduct', { type })))
  expect({
    coupons: await couponsOf(newcomer),
    points: base.integral,
    level: level?.id,
    products: owned.flat().map(({ product_id }) => product_id),
  }).toEqual(earned)
})

it.each([
  ['unknown', '12345678', '订单号有误'],
  ['typed with a space', ' 880016800031', '订单号有误'],
  ['from a small order', '880016800035', '需达到30元'],
])('a number that is %s gives nothing, and is not used up', async (_, order_code, message) => {
  // The second round proves that the number was not used up: a used one would be refused with
  // another message, as the next test shows.
  for (let time = 0; time < 2; time++) await expect(exchange(newcomer, order_code)).rejects.toThrow(message)
})

it('lets a friend claim a shared package once, and gives the buyer its coupons again', async () => {
  const [buyer, friend] = [unpaidMember, newcomer]
  const { rule_id, order_id } = await exchange(buyer, '880016800031')
  await expect(exchange(friend, '880016800031')).rejects.toThrow('已经领取过')
  const [shared]: SharedCouponPackage[] = await buyer('/PackageQrcode/inflateCoupon')
  expect(shared).toMatchObject({ package_qcode_id: 1, rule_id, order_id })

  const isOffered = async (user: Person) => (await offers(user, { rule_id })).some((offer) => offer.rule_id === rule_id)
  // The order defaults to the buyer's own, so that a claim with a different order can be tried
  // with the same rule.
  const claim = (user: Person, order = order_id) =>
    user('/PackageQrcode/recieveCoupon', { rule_id, order_id: order, share_user_id: 10003 })
  // Both are asked before anyone claims, so the buyer's false comes from being the buyer, not from
  // a claim.
  expect(await Promise.all([isOffered(buyer), isOffered(friend)])).toEqual([false, true])
  await expect(claim(buyer)).rejects.toThrow('已领取过')
  await expect(claim(friend, 8101)).rejects.toThrow('已失效')

  expect(await claim(friend)).toEqual({ name: '单册入门礼包', rule_id, order_id })
  await expect(claim(friend)).rejects.toThrow('已领取过')
  expect(await isOffered(friend)).toBe(false)
  expect(await couponsOf(friend)).toBe(1)

  // Counted after the exchange, so the coupons of the package itself do not blur the one that the
  // buyer gains from the friend's claim.
  const before = await couponsOf(buyer)
  expect(await offers(buyer)).toContainEqual(expect.objectContaining({ type: 1, rule_id, left_count: 1 }))
  await buyer('/PackageQrcode/recieveInflateCoupon', { rule_id })
  await expect(buyer('/PackageQrcode/recieveInflateCoupon', { rule_id })).rejects.toThrow('已领取')
  expect(await couponsOf(buyer)).toBe(before + 1)
})
