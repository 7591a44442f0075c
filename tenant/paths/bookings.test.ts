/*
 * Books classes, private lessons and packs under a fixed clock, from the order through payment,
 * sign-in, cancellation and review. `book` creates an order that may still be unpaid, and `buy`
 * also confirms its payment, so tests choose the state they start from. The other helpers read the
 * order, the preview and the timetable, which must agree after each step.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { BookingOrder } from '../../src/common/api/ScheduleOrder'
import { receivePayment } from '../rules/cashier.ts'
import { day } from '../rules/dates.ts'
import { newcomer, owner, renewWorld, unpaidMember, world } from './testWorld.ts'

// a Wednesday at noon
beforeEach(() => {
  // Months count from zero, so 2 is March. Only `Date` is faked, so real timers keep running. The
  // clock is set before the world is renewed, so that the new world is built at that time.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 5, 12) })
  renewWorld()
})
afterEach(() => void vi.useRealTimers())

const payment = { card_id: 0, pay_method: 1, pay_type: 'ali', paymethod: 'ali', buyer_notes: '', isgzh: 0 }
/**
 * Fields in `sent` come last and replace the defaults. Even an explicit `undefined` does, which is
 * how a test leaves out the date or the time.
 */
const book = (sent: object, user = newcomer) =>
  user('/ScheduleCourse/createOrder', { is_hole: 0, number: 1, date: day(1), start_time: '', ...payment, ...sent })
/**
 * Confirms the payment as the payment service would. The check for `true` makes a test stop here
 * if the order could not be paid.
 */
async function buy(sent: object, user = newcomer): Promise<number> {
  const result = await book(sent, user)
  expect(receivePayment(world, result.payment)).toBe(true)
  return result.order_id
}
const preview = (id: number, user = newcomer, date = day(1)) => user('/ScheduleCourse/sure', { id, date, is_hole: 0 })
const order = (order_id: number, user = newcomer): Promise<BookingOrder> => user('/ScheduleOrder/detail', { order_id })
/**
 * A status of -1 asks for orders of every status.
 */
const orders = (sent: object, user = newcomer): Promise<BookingOrder[]> =>
  user('/ScheduleOrder/list', { status: -1, limit: 99, ...sent })
const act = (path: string, order_id: number, user = newcomer) => user(`/ScheduleOrder/${path}`, { order_id })
const timetable = async (date: string) => (await newcomer('/ScheduleOrder/timetable', { date })).list

it('reserves seats for an unpaid order, and frees them when the learner cancels it', async () => {
  const { rest_number, pay_money } = await preview(1101)
  // the user's first seat costs 29 instead of 98
  expect(pay_money).toMatchObject({ originAmount: '98.00', discountAmount: '69.00', payAmount: '29.00' })
  // The discount of 69.00 applies to one seat, not to both: 196.00 - 69.00 = 127.00.
  const two = await newcomer('/ScheduleCourse/clcPrice', { id: 1101, date: day(1), is_hole: 0, number: 2 })
  expect(two).toMatchObject({ originAmount: '196.00', payAmount: '127.00' })

  const unpaid = await book({ id: 1101, number: 2 })
  expect(unpaid.pay_status).toBe('paying')
  expect(await preview(1101)).toMatchObject({ rest_number: rest_number - 2, btn_status_str: '待支付', is_buy: 0 })
  // An unpaid order holds its seats but is not yet a class to attend, so the timetable stays
  // empty.
  expect(await timetable(day(1))).toEqual([])
  await expect(act('courseSign', unpaid.order_id)).rejects.toThrow('待支付')
  await expect(act('cancleOrder', unpaid.order_id, owner)).rejects.toThrow('记录不存在')

  await act('cancleOrder', unpaid.order_id)
  // The cancelled order gives back the seats and also the first-seat price, since `pay_money` is
  // the same as before.
  expect(await preview(1101)).toMatchObject({ rest_number, pay_money, can_buy: 1 })
  expect(receivePayment(world, unpaid.payment), 'a payment that comes too late').toBe(false)
  expect(await order(unpaid.order_id)).toMatchObject({ status_str: '已取消' })

  const id = await buy({ id: 1101 })
  // Cancelling directly is for unpaid orders. After payment the learner has to ask through
  // `afterSale`.
  await expect(act('cancleOrder', id)).rejects.toThrow('状态已变化')
  expect(await timetable(day(1))).toMatchObject([{ id, status: 1 }])
  const [today, tomorrow] = await newcomer('/ScheduleOrder/getMonthCalendar', { date: day(), day_number: '30' })
  expect([today.is_course, tomorrow.is_course]).toEqual([0, 1])
  // The paid seat has used up the first-seat discount, even for a different class.
  expect((await preview(1104, newcomer, day())).pay_money).toMatchObject({ discountAmount: '0.00' })
})

it.each([
  ['a class that has begun', { id: 1101, date: '2025-03-05' }, '已开课'],
  ['a full class', { id: 1107 }, '已约满'],
  ['more seats than are left', { id: 1101, number: 17 }, '席位不足'],
  ['more seats than one booking may have', { id: 1108, number: 4 }, '最多预约3人'],
  ['half a seat', { id: 1101, number: 0.5 }, '预约人数'],
  ['a balance that is too low', { id: 1101, pay_type: 'yue' }, '余额不足'],
  ["another user's card", { id: 1101, pay_method: 2, card_id: 45001 }, '会员卡不存在'],
  ['a lesson without a time', { id: 1115, start_time: undefined }, '请选择上课时间'],
  ['a time that the lesson does not offer', { id: 1115, start_time: '10:10' }, '换一个'],
  ['a time that is too late for the lesson', { id: 1116, start_time: '20:30' }, '换一个'],
])('refuses %s, and saves no order', async (_, sent, message) => {
  await expect(book(sent)).rejects.toThrow(message)
  // Checks the list that the booking would appear in: ids below 1113 are looked up as type 0, the
  // others as type 1.
  expect(await orders({ order_type: sent.id < 1113 ? '0' : '1' })).toEqual([])
})

it('lets a learner book a class once for a date, and offers each time of a private lesson once', async () => {
  await buy({ id: 1101 })
  // The message depends on the earlier order: a paid one counts as booked, while an unpaid one has
  // to be cancelled first.
  await expect(book({ id: 1101 })).rejects.toThrow('已预约过')
  await book({ id: 1108 })
  await expect(book({ id: 1108 })).rejects.toThrow('请先取消')

  const { time_method, select_start_time: starts } = await preview(1115)
  // For a private lesson the seats left are simply the start times left.
  expect([time_method, starts.length]).toEqual([2, (await preview(1115)).rest_number])
  await buy({ id: 1115, start_time: starts[1] })
  // A different user asks here, so the time is gone for everybody and not just for the buyer. The
  // other times stay.
  expect((await preview(1115, unpaidMember)).select_start_time).toEqual(starts.toSpliced(1, 1))

  // The earliest time is ten minutes from now, or when the teacher begins.
  expect((await preview(1114, newcomer, day())).select_start_time).toEqual(['14:00', '17:00'])
  vi.setSystemTime(new Date(2025, 2, 5, 16, 55))
  expect((await preview(1114, newcomer, day())).select_start_time).toEqual(['17:00', '17:00'])
})

// A card needs no separate payment: the order is done at once with a price of 0.00, and two seats
// lower the units by 2. `parseInt` reads the number at the start of the unit text.
it('pays with a card at once, and takes the seats from the card', async () => {
  const cardOf = async () =>
    (await preview(1101, owner)).cards.find(({ card_type }: { card_type: number }) => card_type === 2)
  const card = await cardOf()
  const sent = { id: 1101, number: 2, pay_method: 2, card_id: card.id }
  const { order_id, pay_status } = await book(sent, owner)
  expect(pay_status).toBe('done')
  expect(await order(order_id, owner)).toMatchObject({ status: 1, schedule_number: 2, pay_price: '0.00' })
  expect((await order(order_id, owner)).pay_card_name).not.toBe('')
  expect(parseInt((await cardOf()).unit_str)).toBe(parseInt(card.unit_str) - 2)
})

it('lets learners ask to cancel until four hours before the class, and withdraw the request', async () => {
  const id = await buy({ id: 1101 })
  await newcomer('/ScheduleOrder/afterSale', { order_id: id, content: '约错了时间' })
  // The request moves the order to 6 and names the 29.00 that was paid. Withdrawing it restores
  // status 1 and sets the refund to 0, but keeps the entry.
  const asked = await order(id)
  expect(asked).toMatchObject({
    status: 6,
    btn_cancel: 0,
    refund: [{ reason: '约错了时间', status: 0, money: '29.00' }],
  })
  await expect(act('courseSign', id)).rejects.toThrow('不能签到')
  await act('cancelAfter', id)
  expect(await order(id)).toMatchObject({ status: 1, btn_cancel: 1, refund: [{ money: 0 }] })

  // the class begins at nine
  vi.setSystemTime(new Date(2025, 2, 6, 5))
  expect(await order(id)).toMatchObject({ status: 1, btn_cancel: 0 })
  await expect(act('afterSale', id)).rejects.toThrow('不足四小时')
})

it('takes one review of a class after the sign-in, for teacher, course and school', async () => {
  const id = await buy({ id: 1103, date: day(1) })
  // The score equals the type, so a review filed under the wrong target shows a wrong score.
  const part = (type: number, content: string) => ({ type, score: type, content, image: [`/${type}.png`] })
  const content = [part(1, '老师很好'), part(2, '课很好'), part(3, '地方很好')]
  const review = (parts = content) => newcomer('/ScheduleComment/add', { order_id: id, content: parts })
  await expect(review()).rejects.toThrow('签到后')
  // The class is tomorrow, which is early enough: sign-in opens on the day before.
  await act('courseSign', id)
  // One filled part is not enough. A blank or empty text in another part refuses the whole review.
  await expect(review([part(1, '老师很好'), part(2, ' '), part(3, '')])).rejects.toThrow('请填写')
  await review()
  await expect(review()).rejects.toThrow('已评价')
  expect((await order(id)).status).toBe(3)

  const latest = async (type: number, target_id: number) =>
    (await newcomer('/ScheduleComment/list', { type, target_id })).data[0]
  // The numbers differ between the two paths: a submitted part 1 is the teacher and 2 the course,
  // but in the list 1 is the course and 2 the teacher. The school is 3 in both.
  expect(await latest(1, 2003)).toMatchObject({ content: '课很好', score: 2, imgs: ['/2.png'] })
  expect(await latest(2, 103)).toMatchObject({ content: '老师很好', score: 1 })
  expect(await latest(3, 1)).toMatchObject({ content: '地方很好', score: 3 })
})

it('sells a pack as one order: learners sign in to each class, and cancel all classes together', async () => {
  const { rest_number } = await preview(1905)
  const id = await buy({ id: 1905, date: undefined, is_hole: 1 })
  expect(await preview(1905)).toMatchObject({ rest_number: rest_number - 1, btn_status_str: '已购买' })
  const [pack, ...others] = await orders({ order_type: '2' })
  expect([pack.id, others]).toEqual([id, []])
  // With the order number of the pack, the same list returns its classes instead of the single row
  // for the pack.
  const classes = (status = -1) => orders({ order_type: 2, order_no: pack.order_no, status })
  expect((await classes()).map(({ date }) => date)).toEqual([day(3), day(4), day(5)])
  expect(await timetable(day(4))).toHaveLength(1)

  await act('afterSale', id)
  // A request for the pack moves all three classes to 6, and withdrawing it brings them back
  // together.
  expect(await classes(6)).toHaveLength(3)
  await act('cancelAfter', id)
  const booked = await classes(1)
  // The first class is three days away, so it is too early to sign in.
  await expect(act('courseSign', booked[0].id)).rejects.toThrow('前一天')
  for (const each of booked) {
    // The pack stays at 1 while a class is still open, and becomes 2 after the last sign-in. The
    // clock has to move to each class day first, or the sign-in would be refused.
    expect(await order(id)).toMatchObject({ status: 1 })
    vi.setSystemTime(`${each.date}T08:00`)
    await act('courseSign', each.id)
  }
  expect(await order(id)).toMatchObject({ status: 2 })
  // Even a finished pack takes no review as a whole; its classes are reviewed one by one.
  await expect(newcomer('/ScheduleComment/add', { order_id: id, content: [] })).rejects.toThrow('逐节评价')
})
