/*
 * Tests the timetable of live lessons, the month calendar and the admission to rooms. The clock
 * stands at 10:20 on a fixed day before each test, because the state of a lesson depends on the
 * time. `owner` has classes, `newcomer` lacks them and `visitor` is signed out.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { LiveLesson } from '../../src/common/api/live'
import { newcomer, owner, visitor } from './testWorld.ts'

const today = '2025-03-05'

// A date and time without a zone is read as local time, so the hours below hold in every time
// zone.
beforeEach(() => void vi.useFakeTimers({ now: new Date(`${today}T10:20:00`) }))
afterEach(() => void vi.useRealTimers())

const lessonsOn = (date: string, user = owner): Promise<LiveLesson[]> => user('/live/list', { date, limit: 100 })

it('has a lesson in every state around today', async () => {
  const days = await Promise.all(['2025-03-04', today, '2025-03-06'].map((date) => lessonsOn(date)))
  expect(new Set(days.flat().map(({ is_join }) => is_join))).toEqual(new Set([-1, 0, 1, 2]))
  // At 10:20, the first lesson is over (-1), the second is running (1) and the last is still to
  // come (0). The lesson at 18:00 has 2, because it belongs to a class that the user doesn't have.
  // The slice cuts off the date and the space, which are 11 characters.
  expect(days[1].map(({ live_time, is_join }) => [live_time.slice(11), is_join])).toEqual([
    ['07:00-07:40', -1],
    ['10:00-12:00', 1],
    ['18:00-19:30', 2],
    ['20:00-21:30', 0],
  ])
})

it('always has an open room, also at midnight', async () => {
  vi.setSystemTime(new Date(`${today}T23:59:00`))
  const open = (await lessonsOn(today)).find(({ is_join }) => is_join === 1)
  // The lesson runs past midnight, but is listed under the day on which it starts.
  expect(open?.live_time).toBe(`${today} 23:00-01:00`)
})

it('marks the days of a month on which the user has lessons', async () => {
  const marks: { date: string; is_live: number }[] = await owner('/live/getMonthCalendar', { date: '2025-02' })
  // The calendar has an entry for each of the 28 days, also for those without lessons.
  expect(marks).toHaveLength(28)
  expect(marks.filter(({ is_live }) => is_live)).toMatchObject([{ date: '2025-02-21' }, { date: '2025-02-28' }])
  // A signed-out user isn't refused here, but gets a month without marks.
  const nothing = await visitor('/live/getMonthCalendar', { date: '2025-02' })
  expect(nothing).not.toContainEqual(expect.objectContaining({ is_live: 1 }))
})

it('lets students into the rooms of their classes, with their own number', async () => {
  // Takes the first three lessons of the day by their order: 07:00, 10:00 and 18:00.
  const [over, running, others] = await lessonsOn(today)
  const { bjy_user_id: user_number } = await owner('/live/getLiveUser')
  // The number defaults to the owner's, whoever sends the request.
  const sign = (user: typeof owner, { room_id }: LiveLesson, number = user_number) =>
    user('/live/getSign', { room_id, user_number: number })

  // The number is accepted as text, too.
  expect(await sign(owner, running, String(user_number))).toMatchObject({ sign: expect.any(String) })
  expect(await owner('/live/getBjyToken', { room_id: over.room_id })).toMatchObject({ token: expect.any(String) })
  await expect(sign(owner, running, 7)).rejects.toThrow('学员信息')
  await expect(sign(owner, others)).rejects.toThrow('权限')
  // The newcomer sends the owner's number, but the access to the room is checked first, so the
  // refusal is about permission.
  await expect(sign(newcomer, running)).rejects.toThrow('权限')
  await expect(newcomer('/live/getBjyToken', { room_id: over.room_id })).rejects.toThrow('权限')
  await expect(visitor('/live/getLiveUser')).rejects.toThrow('未登录')
})

it('shows a class to users who haven’t bought it, but opens no room to them', async () => {
  const groups: Record<string, LiveLesson[]> = await newcomer('/live/classLiveList', { class_id: '601' })
  expect(Object.keys(groups)).toEqual(['now', '后续课程', '往期课程'])
  // Each lesson has state 2, whichever group it is in, so time doesn't matter without access.
  expect(new Set(Object.values(groups).flatMap((each) => each.map(({ is_join }) => is_join)))).toEqual(new Set([2]))
})
