/*
 * Tests classes, bookings, sign-in, teachers, reviews and shared links through the app's paths, as
 * three users: a learner with bookings, a newcomer and a visitor. Each test starts with a fixed
 * clock and a renewed world, so changes such as a sign-in don't reach the next one. Several tests
 * compare two paths with each other, for example the calendar with the class list, instead of
 * relying on fixed rows alone.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ClassTimeRecord, ScheduleCalendarDay } from '../../src/common/api/ScheduleCourse'
import type { TimetableEntry } from '../../src/common/api/ScheduleOrder'
import { day } from '../rules/dates.ts'
import { newcomer, owner, renewWorld, visitor, world } from './testWorld.ts'

// Wednesday at noon: some classes of the day have begun, and others haven't.
beforeEach(() => {
  // Months count from 0, so 2 is March. Only Date is faked, so real timers keep running for
  // asynchronous code.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 2, 5, 12) })
  // Renew the world after setting the clock, so that any date it reads while it is built is the
  // fixed one.
  renewWorld()
})
afterEach(() => void vi.useRealTimers())

/**
 * The fields in sent come last and override the defaults, so a test can change the campus or the
 * class type.
 */
const list = (sent: object, user = newcomer): Promise<ClassTimeRecord[]> =>
  user('/ScheduleCourse/list', { class_type: 0, shop_id: 1, limit: 99, ...sent })
const calendar = (sent: object): Promise<ScheduleCalendarDay[]> =>
  visitor('/ScheduleCourse/getMonthCalendar', { class_type: 0, shop_id: 1, ...sent })
const timetable = async (sent = {}): Promise<TimetableEntry[]> => (await owner('/ScheduleOrder/timetable', sent)).list
const signIn = (order_id: number, user = owner) => user('/ScheduleOrder/courseSign', { order_id })

it.each([
  ['a strip of days', { date: '2025-03-05', day_number: 9 }, '2025-03-05', '2025-03-13'],
  ['the next month', { date: '2025-04-01' }, '2025-04-01', '2025-04-30'],
  ['the current month', {}, '2025-03-01', '2025-03-31'],
])('marks exactly the days with classes in %s', async (_, sent, first, last) => {
  for (const class_type of [0, 1, 2]) {
    // The strip case spans nine days including its first, from the 5th to the 13th. The other two
    // cases must cover the whole month, even though the current month has already begun.
    const days = await calendar({ ...sent, class_type })
    expect([days[0].full_date, days.at(-1)!.full_date]).toEqual([first, last])
    // Ask the class list about each day of the calendar. The marks must agree with it in both
    // directions, so a missing mark fails as well as a needless one.
    const lists = await Promise.all(days.map(({ full_date }) => list({ class_type, date: full_date })))
    expect(days.map(({ is_course }) => !!is_course)).toEqual(lists.map(({ length }) => length > 0))
  }
})

it('ignores filters that are 0, empty or missing, and applies all others', async () => {
  const date = day(1)
  const all = await list({ date })
  // Without enough rows, the comparison with the unfiltered list would prove little.
  expect(all.length).toBeGreaterThan(10)
  expect(await list({ date, teacher_id: 0, course_id: '', class_table_id: 0, key_word: '' })).toEqual(all)
  const idsOf = async (sent: object) => (await list({ date, ...sent })).map(({ id }) => id)
  expect(await idsOf({ teacher_id: 101 })).toEqual([1101, 1104, 1107])
  // The id is sent as a string here, and the filter must accept it like a number.
  expect(await idsOf({ course_id: '2003' })).toEqual([1103, 1108])
  expect(await idsOf({ key_word: '石林' })).toEqual([1101])
  expect(await idsOf({ shop_id: 6 })).toEqual([])
})

// Class 1104 appears three times: the learner who booked it can't buy it again, while the newcomer
// and the visitor can.
it.each([
  ['a learner who has signed in to it', owner, 1102, { can_buy: 0, btn_status: 2, btn_status_str: '已签到' }],
  ['a learner who has booked it', owner, 1104, { can_buy: 0, btn_status: 1, btn_status_str: '待签到' }],
  ['a learner who can book it', newcomer, 1104, { can_buy: 1, btn_status: 0, order_id: 0 }],
  ['a visitor', visitor, 1104, { can_buy: 1, btn_status: 0, order_id: 0 }],
  ['a learner who comes too late', newcomer, 1102, { can_buy: 0, btn_status: 0, btn_status_str: '已开课' }],
  [
    'a learner who finds no seat',
    newcomer,
    1107,
    { can_buy: 0, btn_status: 0, btn_status_str: '已约满', rest_number: 0 },
  ],
])("shows today's class to %s", async (_, user, id, standing) => {
  const row = (await list({ date: day() }, user)).find((each) => each.id === id)
  expect(row).toMatchObject(standing)
  const detail = await user('/ScheduleCourse/detail', { id, shop_id: 1, date: day() })
  // The detail must repeat the standing from the list. A btn_status of 1 or 2 makes is_buy 1, and
  // 0 makes it 0.
  expect(detail).toMatchObject({ ...standing, is_buy: Number(standing.btn_status > 0) })
  // The assertion on row above has already failed if the class is missing, so row is defined here.
  expect(detail.order_users).toHaveLength(Number(row!.schedule_number))
})

it('signs learners in to their own classes, once', async () => {
  // The test relies on the order of the timetable: the first entry is signed in to, and the second
  // still waits.
  const [signedIn, expected] = await timetable()
  expect([signedIn.status, expected.status]).toEqual([2, 1])
  await expect(signIn(signedIn.id)).rejects.toThrow('已签到')
  await expect(signIn(expected.id, newcomer)).rejects.toThrow('记录不存在')
  // Classes of type 2 can be booked too, but they refuse a sign-in. A truthy order_id picks out
  // one that the learner has booked.
  const [pack] = (await list({ class_type: 2 }, owner)).filter(({ order_id }) => order_id)
  await expect(signIn(Number(pack.order_id))).rejects.toThrow('不需要签到')

  await signIn(expected.id)
  // The new status must show in the timetable, in its filter by status and in the class list.
  expect((await timetable())[1].status).toBe(2)
  expect(await timetable({ status: 1 })).toHaveLength(1)
  expect((await list({ date: day() }, owner)).find(({ id }) => id === 1104)).toMatchObject({ btn_status: 2 })
})

it('finds a class on a date', async () => {
  const detail = (id: number, date?: string) => newcomer('/ScheduleCourse/detail', { id, shop_id: 1, date })
  // A class can be found on a date when it takes place. Another day, such as day(3), is refused,
  // while a past date is found but can't be bought.
  expect(await detail(1101, day(4))).toMatchObject({ class_time_date: day(4), can_buy: 1 })
  await expect(detail(1101, day(3))).rejects.toThrow('换一天')
  expect(await detail(1101, day(-7))).toMatchObject({ can_buy: 0, btn_status_str: '已结束' })
  // today's class has already begun
  expect(await detail(1101)).toMatchObject({ class_time_date: day(1) })

  const pack = await detail(1901)
  // Use the second date, to check that the list finds the class on a later date and not just on
  // its first.
  const [, second] = pack.dates_array
  const sent = { class_type: 2, date: second.value, class_table_id: pack.class_table_id }
  expect((await list(sent)).map(({ id }) => id)).toEqual([1901])
})

it('lists the dates on which a campus has classes of a course or a teacher', async () => {
  const shop_id = 3
  const [courses, teachers] = await Promise.all(
    ['/ScheduleCourse/courseList', '/ScheduleTeacher/list'].map((path) => newcomer(path, { shop_id, limit: 99 })),
  )
  const sources = [
    ...courses.map(({ id: course_id }: { id: number }) => ['/ScheduleCourse/courseDetail', { course_id, shop_id }]),
    ...teachers.data.map(({ id: teacher_id }: { id: number }) => ['/ScheduleTeacher/detail', { teacher_id, shop_id }]),
  ]
  for (const [path, sent] of sources) {
    const { dates_array, class_type, class_table_id } = await newcomer(path, sent)
    // An empty list would skip the loop below and pass unnoticed. The message names the request,
    // because many run through this line.
    expect(dates_array, JSON.stringify(sent)).not.toEqual([])
    for (const { value: date } of dates_array) {
      // Send back the class type and table from the detail, so that each offered date is checked
      // with the values the page received.
      expect(await list({ ...sent, class_type, class_table_id, date }), date).not.toEqual([])
    }
  }
})

it('follows and unfollows a teacher for one user only', async () => {
  const follow = (user = owner) => user('/ScheduleCourse/collect', { target_id: 105, fav_type: 1 })
  const isFollowed = async (user = owner) => (await user('/ScheduleTeacher/detail', { teacher_id: 105 })).is_collect
  // The same request switches the state: the first call follows the teacher, and the second one
  // below unfollows.
  await follow()
  expect([await isFollowed(), await isFollowed(newcomer)]).toEqual([1, 0])
  await follow()
  expect(await isFollowed()).toBe(0)
  await expect(follow(visitor)).rejects.toThrow('未登录')
})

it.each([
  ['a course with several pages', 1, 2001, 12],
  ['a course with a few', 1, 2004, 2],
  ['a course without any', 1, 2005, 0],
  ['a teacher', 2, 113, 10],
  ['a campus', 3, 1, 23],
])('counts all reviews of %s', async (_, type, target_id, total) => {
  // Three pages of ten hold up to 30 reviews, which covers the largest total, 23.
  const pages = [1, 2, 3].map((page) => visitor('/ScheduleComment/list', { type, target_id, page, limit: 10 }))
  const answers = await Promise.all(pages)
  // The total counts all reviews, so it stays the same on a page past the end.
  expect(answers.map((each) => each.total)).toEqual([total, total, total])
  const texts = answers.flatMap(({ data }) => data.map(({ content }: { content: string }) => content))
  // The number of distinct texts equals the total only if no review is lost or repeated between
  // pages.
  expect(new Set(texts).size).toBe(total)
})

it('finds a shared item by its id alone', async () => {
  const { classTimes, courses, cards, activities, bargains } = world.school
  // A share request sends just an id and a general type, so an id must not occur in two of these
  // tables.
  const ids = [classTimes, courses, cards, activities, bargains].flatMap((rows) => rows.map(({ id }) => id))
  expect(new Set(ids).size).toBe(ids.length)
  const linkTo = async (product_id: number) => {
    const { h5 } = await visitor('/index/getSharePlatform', { product_id, type: 'schedule' })
    // The app's route stands after the # of the link. It is a path without a host, so URL needs
    // some base to parse it.
    const { pathname, searchParams } = new URL(h5.split('#')[1], 'http://app')
    return { page: pathname.split('/').at(-1), sent: Object.fromEntries(searchParams) }
  }

  const { page, sent } = await linkTo(1101)
  expect(page).toBe('appointmentDetailPage')
  // Send the link's own parameters to the detail path, to show that they are enough to open the
  // class.
  expect(await visitor('/ScheduleCourse/detail', sent)).toMatchObject({ id: 1101, can_buy: 1 })
  expect(await linkTo(2001)).toEqual({ page: 'courseDetailPage', sent: { id: '2001', shop_id: '1' } })
  expect(await linkTo(3001)).toEqual({ page: 'userCardDetailPage', sent: { id: '3001' } })
  expect(await owner('/ScheduleCourse/createPoster', { id: 4001, type: 1 })).toContain('/poster/activity-4001/')
})
