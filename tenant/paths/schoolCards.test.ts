/*
 * Tests how cards are bought, used for classes and bargained for. Purchases go through the app's
 * paths, while receivePayment is called directly to play the part of a payment that arrives later.
 * That lets a test change the world between an order and its payment. Card payments for classes
 * also call the rules directly, with a class, its next date and a price.
 */
import { expect, it } from 'vitest'
import type { BookingPrice } from '../../src/common/api/ScheduleCourse'
import type { HaggleProgress } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleUserCardRecord } from '../../src/common/api/ScheduleUserCard'
import { findByMobile } from '../rules/accounts.ts'
import { bookMoney } from '../rules/balance.ts'
import { cut as cutFor } from '../rules/bargains.ts'
import { cardOrderOf, cardOrdersOf } from '../rules/cardOrders.ts'
import { receivePayment } from '../rules/cashier.ts'
import { dateOf } from '../rules/classTimes.ts'
import { cardsFor, payByCard } from '../rules/heldCards.ts'
import { rowOf } from '../rules/rows.ts'
import { newcomer, owner, unpaidMember, visitor, world } from './testWorld.ts'

/**
 * The lookup runs again at each call, so the tests work with the user as the world holds it at
 * that moment.
 */
const userOf = (mobile: string) => findByMobile(world, mobile)!
const buyer = () => userOf('13800000002')
/**
 * Balances are booked in hundredths of a yuan: 9000 yuan become 900000.
 */
const give = (yuan: number) => bookMoney(buyer(), '充值', yuan * 100, '测试')

/**
 * Purchases are paid from the balance unless a test names another way, so most tests call give
 * first.
 */
const buy = (order_type: number, activity_id: number, card_item_id: number, pay_type = 'yue', user = newcomer) =>
  user('/ScheduleOrder/createCardOrder', { order_type, activity_id, card_item_id, pay_type, isgzh: 0 })
const pack = (user = newcomer, card_type = '-1'): Promise<ScheduleUserCardRecord[]> =>
  user('/ScheduleUserCard/list', { card_type, page: 1, limit: 10 })
const progress = (order_id: unknown, user = newcomer): Promise<HaggleProgress> =>
  user('/ScheduleHaggle/orderDetail', { order_id })
const cut = (order_id: unknown, user = newcomer) => user('/ScheduleOrder/haggle', { order_id })
const payBargain = (order_id: unknown, pay_type: string, user = newcomer) =>
  user('/ScheduleOrder/orderPay', { order_id, pay_type, isgzh: 0 })

/** A class and its next date. */
function nextClass(id: number) {
  const classTime = rowOf(world.school.classTimes, id)
  return { classTime, date: dateOf(world, classTime) }
}
/**
 * A seat costs 98 yuan or one use of a card, so two seats cost 196 yuan or two uses.
 */
const priceOf = (seats: number): BookingPrice => ({
  ...{ originAmount: 98 * seats, discountAmount: 0, payAmount: 98 * seats },
  ...{ cardCount: seats, cardPrice: 98 * seats },
})

it('gives the user a card after the payment, and not before', async () => {
  await expect(buy(5, 0, 300201)).rejects.toThrow('余额不足')
  // This order waits for its payment. Until then it gives no card and doesn't appear among the
  // user's orders.
  const { payment, pay_status, order_id } = await buy(5, 0, 300201, 'ali')
  expect([pay_status, await pack(), cardOrdersOf(world, buyer(), 5)]).toEqual(['paying', [], []])

  receivePayment(world, payment)
  // The same payment arrives twice, and the user must still get one card: matching against an
  // array also checks its length.
  receivePayment(world, payment)
  expect(await pack()).toMatchObject([{ item_name: '班课十次卡', unit_str: '10次' }])
  expect(await pack(newcomer, '3')).toEqual([])
  expect(cardOrderOf(world, buyer(), order_id)).toMatchObject({ status: 1, order_type: 5, pay_price: '688.00' })
  expect(cardOrderOf(world, userOf('13800000001'), order_id)).toBeUndefined()
})

it.each([
  ['a count card', 300201, '10次', '8次'],
  ['a card that holds money', 300401, '2200.00元', '2004.00元'],
])('takes the price of two seats from %s, and never more than it has', async (_, item, full, rest) => {
  give(9000)
  await buy(5, 0, item)
  const { classTime, date } = nextClass(1101)
  // A function, because the value must be read again after the payment.
  const left = () => cardsFor(world, buyer(), classTime, date)[0].unit_str
  const [{ id }] = cardsFor(world, buyer(), classTime, date)
  expect(left()).toBe(full)
  // The count card goes from 10 to 8 uses, and the money card from 2200 to 2200 - 2 × 98 = 2004
  // yuan.
  payByCard(world, buyer(), id, classTime, date, 2, priceOf(2))
  expect(left()).toBe(rest)
  // 99 seats need 99 uses or 9702 yuan, more than either card has left.
  expect(() => payByCard(world, buyer(), id, classTime, date, 99, priceOf(99))).toThrow('不足')
})

it('lets a term card pay for one seat at a time, and starts it at its first use', async () => {
  give(9000)
  await buy(5, 0, 300102)
  // Before its first use, the card shows its length instead of an end date.
  expect(await pack()).toMatchObject([{ end_time: '首次使用后60天', unit_str: '60天' }])
  const { classTime, date } = nextClass(1101)
  const [{ id }] = cardsFor(world, buyer(), classTime, date)
  const book = (seats: number, user = buyer()) => payByCard(world, user, id, classTime, date, seats, priceOf(seats))
  // Both refusals come before the successful booking, so they are tested on a card that hasn't
  // started.
  expect(() => book(2)).toThrow('仅可预约1人')
  expect(() => book(1, userOf('13800000003'))).toThrow('会员卡不存在')
  expect(book(1)).toBe('班课双月卡')
  // The booking has started the term, so the end is now a date.
  expect((await pack())[0].end_time).toMatch(/^\d{4}-/)
})

it('accepts a card only for the classes that it covers', async () => {
  give(9000)
  // valid in the first campus, early in the morning, with one teacher
  await buy(5, 0, 300701)
  const isUsable = (id: number) => {
    const { classTime, date } = nextClass(id)
    return cardsFor(world, buyer(), classTime, date).length > 0
  }
  // Only the first class meets all the card's limits. The detail below shows them: campus, course,
  // teacher and time of day.
  expect([1102, 1110, 1101, 1202].map(isUsable)).toEqual([true, false, false, false])
  expect(await visitor('/ScheduleCard/detail', { id: 3007 })).toMatchObject({
    shops: ['昆明翠湖校区'],
    limit_course_names: ['导游普通话与发声'],
    teacher_name: ['沈静秋'],
    limit_times: ['07:00-09:00'],
  })
})

it('sells an activity only as often as it allows, also when a payment comes late', async () => {
  give(9000)
  // Create this order before the other purchase, while the limit still allows it. Its payment
  // comes after the limit is used up.
  const late = await buy(3, 4002, 400201, 'ali')
  await buy(3, 4002, 400201)
  // The limit belongs to the activity and not to the item, so another item of activity 4002 is
  // refused too.
  await expect(buy(3, 4002, 400202)).rejects.toThrow('限购1次')
  expect(receivePayment(world, late.payment)).toBe(false)
  // One purchase of this item gives two cards. The late payment must add neither cards nor a
  // second order.
  expect(await pack()).toHaveLength(2)
  expect(cardOrdersOf(world, buyer(), '3,4')).toMatchObject([{ order_price: '1879.00', pay_price: '1580.00' }])
})

it('lowers a bargain to its floor price, with one cut from each friend', async () => {
  const { order_id } = await buy(4, 5002, 0)
  // Starting the same bargain again returns the open order instead of a second one.
  expect((await buy(4, 5002, 0)).order_id).toBe(order_id)
  expect(await visitor('/ScheduleHaggle/detail', { id: 5002 })).toMatchObject({ order: { id: 0 } })
  await expect(cut(order_id)).rejects.toThrow('自己')

  const first = await cut(order_id, owner)
  // The price can fall from 128.00 to 9.90, which is 118.10 in all. The first cut takes half of
  // that, 59.05, so the rate is 50 and the price 68.95.
  expect(first).toBe(59.05)
  await expect(cut(order_id, owner)).rejects.toThrow('砍过')
  expect(await progress(order_id, owner)).toMatchObject({ is_my: 0, is_haggle: 1, haggle_rate: 50 })
  expect(await progress(order_id, visitor)).toMatchObject({ is_my: 0, is_haggle: 0 })
  expect(await progress(order_id)).toMatchObject({ is_my: 1, pay_price: '68.95', order: { status: 0 } })

  await cut(order_id, unpaidMember)
  // Skip the first three users and take the next two. They call the rule directly, because this
  // test has no request function for them.
  const [, , , friend, late] = world.users
  cutFor(world, friend, order_id)
  expect(await progress(order_id)).toMatchObject({ haggle_rate: 100, pay_price: '9.90', diff_price: '0.00' })
  // The third cut reached the floor, so a fifth user is refused even though he hasn't cut yet.
  expect(() => cutFor(world, late, order_id)).toThrow('最低价')
})

it('sells a bargain once, to its owner, at the price that the order showed', async () => {
  const { order_id } = await buy(4, 5002, 0, 'yue')
  await expect(payBargain(order_id, 'ali', owner)).rejects.toThrow('自己的')
  const { payment, pay_status } = await payBargain(order_id, 'ali')
  expect([pay_status, (await progress(order_id)).order.status]).toEqual(['paying', 0])
  // A friend cuts the price while the payment is under way. The order must still record 128.00,
  // the price when the payment began.
  await cut(order_id, owner)
  receivePayment(world, payment)
  expect(await progress(order_id)).toMatchObject({ pay_price: '128.00', order: { status: 1 } })
  expect(await pack()).toMatchObject([{ item_name: '全真模考一次' }])

  // Once sold, the bargain refuses another payment, a new order and further cuts.
  await expect(payBargain(order_id, 'ali')).rejects.toThrow('只能参与一次')
  await expect(buy(4, 5002, 0)).rejects.toThrow('只能参与一次')
  await expect(cut(order_id, unpaidMember)).rejects.toThrow('已结束')
})

it('keeps a message unread until its reader opens it', async () => {
  const list = (user = owner) => user('/ScheduleMessage/list', { page: 1, limit: 10 })
  const [{ id, read_status }] = await list()
  expect(read_status).toBe(0)
  // A user who isn't the reader gets an error. The list of the owner changes only after the owner
  // opens the message.
  await expect(newcomer('/ScheduleMessage/detail', { id })).rejects.toThrow('不存在')
  await owner('/ScheduleMessage/detail', { id })
  expect((await list())[0].read_status).toBe(1)
  expect(await list(newcomer)).toEqual([])
})
