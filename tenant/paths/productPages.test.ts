/*
 * Checks what a product's page, the lists, the quotes and the lessons say about prices and
 * ownership, through the same paths that the app calls. Rights are set up by a claim or directly
 * with `grant`, and then read back from the product page and the user's own products. The
 * expectations need a newcomer who owns nothing at the start of each test, since the tests share
 * one `world` object and several of them give that user products.
 */
import { describe, expect, it } from 'vitest'
import type { ProductDetail } from '../../src/common/api/productDetail'
import type { ProductSummary } from '../../src/common/api/records'
import type { OwnedProduct } from '../../src/common/api/user'
import { findByMobile } from '../rules/accounts.ts'
import { day } from '../rules/dates.ts'
import { grant } from '../rules/ownership.ts'
import { asNullable } from '../rules/rows.ts'
import { newcomer, owner, start, visitor, world } from './testWorld.ts'

const idsOf = (rows: { id: unknown }[]) => rows.map(({ id }) => id)
const detail = (id: number, user = newcomer): Promise<ProductDetail> => user('/product/detail', { id })
const own = (type: number): Promise<OwnedProduct[]> => newcomer('/user/myProduct', { type })
const claim = (sent: object) => newcomer('/product/getFreePower', sent)
/**
 * The user's record in the world, for steps that have no path here, such as granting a paid
 * product or changing an end date.
 */
const theNewcomer = () => findByMobile(world, '13800000002')!

it('shows the same prices in the lists, on the page and in the quote', async () => {
  // The high limit puts all products on one page, so that the loop doesn't stop at a default page
  // size.
  for (const { id, sale_price } of (await visitor('/product/list', { limit: 1000 })) as ProductSummary[]) {
    const page = await detail(id, owner)
    const quotes = await Promise.all(
      page.specs.map((spec) => owner('/order/calcPrice', { product_id: id, attr_id: spec.id, number: 1 })),
    )
    // Each pair is the price before and after the activity. A specification without an activity
    // has the same price twice, as the quote does.
    const shown = page.specs.map(({ sale_price, activity }) => [sale_price, activity?.act_price ?? sale_price])
    const quoted = quotes.map(({ priceData }) => [Number(priceData.price), Number(priceData.payAmount)])
    // Lists show one price per product, the lowest amount due of its specifications: amounts of 80
    // and 60 would have to appear as 60.
    const lowest = Math.min(...quoted.map(([, due]) => due))

    expect(shown, `product ${id}`).toEqual(quoted)
    // Without a flash sale the last entry falls back to `lowest`, so it is compared with itself
    // and only the first two entries count.
    for (const price of [sale_price, page.sale_price, asNullable(page.seckill)?.seckill_price ?? lowest])
      expect(Number(price), `product ${id}`).toBe(lowest)
    expect(page.user_coupon, `product ${id}`).toEqual(quotes[0].user_coupon)
  }
})

it('saves a claimed coupon and a favourite for one user only', async () => {
  await newcomer('/user/receiveCoupon', { coupon_id: 2, number: 1 })
  await newcomer('/user/editCollect', { product_id: '303' })
  // Returns the ids of the coupons still to be claimed, of the claimed ones and of those usable
  // for product 303, then the favourite flag.
  const standing = async (user: typeof owner) => {
    const { noreceive_coupons, receive_coupons, user_coupon, is_collect } = await detail(303, user)
    const usable = user_coupon.map(({ coupon }) => coupon)
    return [...[noreceive_coupons, receive_coupons, usable].map(idsOf), is_collect]
  }
  // The newcomer has claimed coupon 2, so only 1 is left to claim; the visitor still sees both and
  // has no favourite.
  expect(await standing(newcomer)).toEqual([[1], [2], [2], 1])
  expect(await standing(visitor)).toEqual([[2, 1], [], [], 0])
  // the owner has already used the other coupon
  expect(await standing(owner)).toEqual([[], [2], [2], 1])
})

describe('a free claim', () => {
  it.each([
    ['the free one of two durations', { product_id: 315, work_act_id: '' }, 3, 7],
    ["an activity's course", { product_id: '317', work_act_id: '1' }, 3, 365],
    ["an activity's bank", { product_id: 503, work_act_id: 2 }, 5, 90],
    ["a period of an activity's camp", { product_id: 902, attr_id: 9022, work_act_id: 3 }, 9, 6 + 14],
  ])('grants %s, once', async (_, sent, type, days) => {
    // The table sends some ids as strings, as the app may do, but the answers hold numbers.
    const id = Number(sent.product_id)
    expect(await claim(sent)).toBe(true)
    // The same claim again must fail and must not extend the end date, which the next two checks
    // would show.
    await expect(claim(sent)).rejects.toThrow('您已拥有')
    expect(await detail(id)).toMatchObject({ power: 1, power_end_time: day(days) })
    expect(await own(type)).toMatchObject([{ product_id: id, end_time: day(days) }])
  })

  // The refusals differ by what fails: duration 3151 is free, but it belongs to product 315, so
  // together with product 303 it isn't found at all.
  it.each([
    ['a product that costs money', { product_id: 303 }, '不能免费领取'],
    ['the paid duration of a free course', { product_id: 315, attr_id: 3152 }, '不能免费领取'],
    ["another product's free duration", { product_id: 303, attr_id: 3151 }, '记录不存在'],
    ["another product's activity", { product_id: 303, work_act_id: 1 }, '活动不存在'],
    ['an activity that is over', { product_id: 318, work_act_id: 4 }, '已结束'],
    ['a period that is over', { product_id: 902, attr_id: 9021, work_act_id: 3 }, '不在报名时间'],
  ])('refuses %s', async (_, sent, message) => {
    await expect(claim(sent)).rejects.toThrow(message)
    // A refused claim must leave nothing behind, so the stored products are checked as well as the
    // message.
    expect(theNewcomer().has.products).toEqual([])
  })

  it('opens one period of a camp', async () => {
    await claim({ product_id: 903, attr_id: 9032 })
    // Camps are owned by the period: claiming 9032 leaves the first period closed.
    expect((await detail(903)).specs).toMatchObject([{ power: 0 }, { power: 1 }])
    expect(await own(9)).toMatchObject([{ product: { spe: { id: 9032 } } }])
  })
})

it('gives the contents of a bundle, extends owned products, and closes expired ones', async () => {
  // The bank is granted first, so that the bundle finds it owned and adds to its time: 90 + 365 =
  // 455 days. Course 305 is new to the user and gets just the 365 days of the bundle.
  grant(world, theNewcomer(), 503, 5031)
  grant(world, theNewcomer(), 702)
  expect(await detail(503)).toMatchObject({ power: 1, power_end_time: day(90 + 365) })
  expect(await detail(305)).toMatchObject({ power: 1, power_end_time: day(365) })

  // Moving the end to yesterday is enough to close the products, because the page works out
  // `power` from the end date at each request.
  for (const held of theNewcomer().has.products) held.end_time = day(-1)
  expect([(await detail(503)).power, (await detail(305)).power]).toEqual([0, 0])
})

it.each([
  ['a trial lesson to a visitor', visitor, 303001, true],
  ['any other lesson to a visitor', visitor, 303002, false],
  ['a document to the owner', owner, 303003, true],
  ['a lesson of another course to the owner', owner, 305002, false],
  ['a lesson that is free for members to a member', owner, 314002, true],
  ['the same lesson to a newcomer', newcomer, 314002, false],
])('opens or refuses %s', async (_, user, source_id, isOpen) => {
  // The promise is kept without waiting, so that one call serves both the success and the refusal.
  const lesson = user('/study/source', { source_id })
  if (isOpen) expect((await lesson).url).toMatch(/^\/assets-server\//)
  else await expect(lesson).rejects.toThrow('购买后才能学习')
})

it('opens the trial chapter of a question set to everybody, and the others to the owner', async () => {
  // No page is sent, so the path returns question ids, which `start` can use as they are.
  const questionsOf = (cata_id: number, user = newcomer) => user('/product/sourceList', { product_id: '801', cata_id })
  // Used by the owner with questions and by the newcomer without them, so the second refusal comes
  // from starting the practice and not from fetching its questions.
  const locked = { practice_type: 'course', target_id: 80102 }
  await start({ practice_type: 'course', target_id: 80101, question_ids: await questionsOf(80101) })
  await start({ ...locked, question_ids: await questionsOf(80102, owner) }, owner)
  await expect(questionsOf(80102)).rejects.toThrow('购买后才能练习')
  await expect(start(locked)).rejects.toThrow('购买后才能练习')
})

it.each([
  ['a course', 303, [303]],
  ['a bundle, with the courses of the chosen specification', 701, [301]],
])('lists each lesson of %s once, and as many as the page says', async (_, id, courses) => {
  grant(world, theNewcomer(), id)
  // One page of 100 has to hold every chapter and lesson, or the counts below would be too low.
  const all = { page: 1, limit: 100 }
  const chapters = idsOf(await newcomer('/product/courseCata', { id: String(id), ...all }))
  // The `undefined` entry asks for the lessons that belong to no chapter; the others come chapter
  // by chapter.
  const lists = [undefined, ...chapters].map((cata_id) =>
    newcomer('/product/sourceList', { product_id: String(id), cata_id, ...all }),
  )
  const lessons: { id: number }[] = (await Promise.all(lists)).flat()
  // The lists are joined without removing duplicates, so a lesson that appears in two of them
  // would make the length exceed the count on the page.
  expect(await detail(id)).toMatchObject({ cata_number: chapters.length, course_content_count: lessons.length })
  // A lesson id starts with the id of its course: 303001 / 1000 rounds down to 303.
  expect([...new Set(lessons.map((lesson) => Math.floor(lesson.id / 1000)))]).toEqual(courses)
})
