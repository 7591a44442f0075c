/*
 * Tests clock-in plans, where a user does one task a day, on a clock that is fixed to 5 March
 * 2025. A user joins a plan, hands in a homework or submits a practice, and the tests read the
 * outcome from the tasks, the public records and the tickets for missed days. A practice takes two
 * steps, the clock-in and the submission, and only the submission makes it count. The owner has
 * plans with missed days, while the newcomer has to claim one first.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { ClockLogRecord, ClockTaskRecord } from '../../src/common/api/Clock'
import { newcomer, owner, renewWorld, start, visitor, world } from './testWorld.ts'

/**
 * Months count from 0, so 2 is March.
 */
const today = (hour = 9) => new Date(2025, 2, 5, hour)

beforeEach(() => {
  // Only Date is replaced, so real timers still work. The clock is set before the world is
  // renewed, so that dates taken from it during the renewal belong to the test day.
  vi.useFakeTimers({ toFake: ['Date'], now: today() })
  renewWorld()
})
afterEach(() => void vi.useRealTimers())

type Asker = typeof owner

const chapters = (user: Asker, product_id: number): Promise<ClockTaskRecord[]> =>
  user('/Clock/all', { product_id, limit: 50 })
/**
 * The id of a task starts with its product: 110409 / 100, rounded down, is 1104.
 */
const chapter = async (user: Asker, id: number) =>
  (await chapters(user, Math.floor(id / 100))).find((each) => each.id === id)!
const records = (user: Asker, product_id: number, is_my = 1): Promise<ClockLogRecord[]> =>
  user('/Clock/getExamLog', { product_id, is_my })
const clockIn = (user: Asker, content_id: number, more?: object) =>
  user('/Clock/homeWorkSubmit', { content_id, ...more })
const claim = (product_id: number) => newcomer('/product/getFreePower', { product_id })

/** Begins a practice, and gives right answers to its first questions. */
async function practise(user: Asker, practice_type: string, target_id: number, right = 99) {
  const practice = await start({ practice_type, target_id }, user)
  const { question_ids } = await practice.result()
  // The right answers come from the library of the world. The default of 99 is meant to cover all
  // questions, since slice stops at the end of a shorter list. The practice isn't submitted here,
  // which the caller does when the test needs it.
  for (const id of question_ids.slice(0, right)) await practice.give(id, ...world.library.questions.get(id)!.answer)
  return practice
}

it.each([
  ['the task of a day', '/Clock/info', { product_id: 1109 }],
  ['the list of tasks', '/Clock/all', { product_id: 1109 }],
  ['a homework', '/Clock/workInfo', { content_id: 110901 }],
  ['a hand-in', '/Clock/homeWorkSubmit', { content_id: 110901, content: '十四是十四' }],
  ['a practice', '/question/createPractice', { practice_type: 'clockproduct', target_id: 110101 }],
])('refuses %s to users who haven’t joined the plan', async (_, path, sent) => {
  await expect(newcomer(path, sent)).rejects.toThrow('参加打卡')
})

it('takes a homework once, gives that day’s picture, and opens the next homework a day later', async () => {
  await claim(1109)
  const { task } = await newcomer('/Clock/info', { product_id: 1109 })
  expect(task).toMatchObject({ id: 110901, date: '2025-03-05', way: 1, taks_done: 0, my: null })

  // The empty hand-in is refused without using up the day, so the next one can still succeed.
  await expect(clockIn(newcomer, task.id)).rejects.toThrow('请提交作业内容')
  const picture = await clockIn(newcomer, task.id, { content: '四是四', file_url: '/a.png,/b.mp3' })
  expect(picture).toContain('20250305')
  await expect(clockIn(newcomer, task.id, { content: '再交一次' })).rejects.toThrow('已提交')
  expect(await newcomer('/Clock/signList', { product_id: 1109 })).toEqual([{ cert_url: picture }])
  expect(await records(newcomer, 1109)).toMatchObject([{ content: '四是四', file_url: ['/a.png', '/b.mp3'] }])
  // With is_my 0 the records of other users are listed too, so even a visitor sees the new one at
  // the top.
  expect((await records(visitor, 1109, 0))[0]).toMatchObject({ content: '四是四', user: { nickname_two: '陈默' } })

  await expect(clockIn(newcomer, 110902, { content: '抢先' })).rejects.toThrow('3月6日解锁')
  // Only the date moves on. The world stays the same, so the second homework opens because of the
  // new day alone.
  vi.setSystemTime(new Date(2025, 2, 6, 9))
  expect((await newcomer('/Clock/info', { product_id: 1109 })).task).toMatchObject({ id: 110902, is_unlock: 1 })
})

it('counts a practice only after the app has handed it in', async () => {
  await claim(1101)
  // Clocking in fails as long as no practice has been begun.
  await expect(clockIn(newcomer, 110101)).rejects.toThrow('请先完成')
  const { submit } = await practise(newcomer, 'clockproduct', 110101)
  // The questions are answered but not submitted. The clock-in already gives the picture of the
  // day, while the list of records is still empty.
  const picture = await clockIn(newcomer, 110101)
  expect([picture, await records(newcomer, 1101)]).toEqual([expect.stringContaining('20250305'), []])
  // A repeated call before the submission gives the same picture again.
  expect(await clockIn(newcomer, 110101)).toBe(picture)
  await submit()
  expect(await records(newcomer, 1101)).toMatchObject([{ practice: { correct_number: 3, correct_rate: '100%' } }])
  // After the submission a further clock-in is accepted, but gives no picture and adds no second
  // record.
  expect(await clockIn(newcomer, 110101)).toBe('')
  expect(await records(newcomer, 1101)).toHaveLength(1)
})

describe('a missed day', () => {
  // The number of tickets left is read from the first task of the plan.
  const tickets = async () => (await chapters(owner, 1102))[0].repaire_count

  it('costs a ticket for a homework, or to begin a practice, and earns no picture', async () => {
    // The owner starts with 2 tickets and 3 missed days. The homework uses one ticket. The
    // practice uses none here, since it was begun earlier, and once it is submitted 1 missed day
    // is left.
    expect([await tickets(), await owner('/Clock/checkUndo', { product_id: 1102 })]).toEqual([2, 3])
    expect(await clockIn(owner, 110203, { content: '鼎足而立' })).toBe('')
    expect(await tickets()).toBe(1)

    // this one has been begun before
    const { submit } = await practise(owner, 'clockproduct', 110206)
    expect([await tickets(), await clockIn(owner, 110206)]).toEqual([1, ''])
    await submit()
    expect([await tickets(), await owner('/Clock/checkUndo', { product_id: 1102 })]).toEqual([1, 1])
  })

  it('stays missed without a ticket', async () => {
    // This plan has no tickets left. A practice is refused when it begins, not when it is
    // submitted.
    await expect(clockIn(owner, 110403, { content: '补交' })).rejects.toThrow('补卡券')
    await expect(practise(owner, 'clockproduct', 110406)).rejects.toThrow('补卡券')
  })

  it('can’t be made up after seven days', async () => {
    // A day that is too old counts as locked, with its own message, whether or not there are
    // tickets.
    expect(await chapter(owner, 110102)).toMatchObject({ is_unlock: 0, taks_done: 0, unlock_msg: '已过补卡期' })
    await expect(practise(owner, 'clockproduct', 110102)).rejects.toThrow('已过补卡期')
  })
})

it('keeps the next day locked until the user passes the exam', async () => {
  // One attempt at the exam: the clock-in comes between the start and the submission, as it ties
  // the running attempt to task 110408. The result shows this task and the one after it.
  const sit = async (right: number) => {
    const { submit } = await practise(owner, 'professional', 1013, right)
    await clockIn(owner, 110408)
    await submit()
    return [await chapter(owner, 110408), await chapter(owner, 110409)]
  }
  // Two right answers give 50, which fails, and three give 75, which passes. The failed attempt is
  // saved as well, but leaves the task open, so the user can try again.
  expect(await sit(2)).toMatchObject([{ taks_done: 0, my: { score: 50 } }, { is_unlock: 0 }])
  expect(await sit(3)).toMatchObject([{ taks_done: 1, my: { score: 75 } }, { is_unlock: 1 }])
  // the exam is a separate product, which the newcomer doesn't own
  await expect(practise(newcomer, 'professional', 1013)).rejects.toThrow('没有开通')
})

it('saves likes and read notices for each user', async () => {
  // The newcomer hasn't joined this plan, but can still see and like its public records.
  const [{ id, like }] = await records(newcomer, 1102, 0)
  const likes = async () => (await records(newcomer, 1102, 0))[0]
  await newcomer('/article/commentLike', { id, type: 4 })
  // The count is converted before adding, because text + 1 would join the two instead. The second
  // call takes the like back.
  expect(await likes()).toMatchObject({ id, like: Number(like) + 1, is_like: 1 })
  await newcomer('/article/commentLike', { id, type: 4 })
  expect(await likes()).toMatchObject({ id, like, is_like: 0 })

  const [notice] = await newcomer('/KnowStoreMessage/list')
  await newcomer('/KnowStoreMessage/detail', { id: notice.id })
  const read = async (user: Asker) => (await user('/KnowStoreMessage/list'))[0].read_status
  // Opening the notice marks it as read for the newcomer only. The owner still has 0.
  expect([notice.read_status, await read(newcomer), await read(owner)]).toEqual([0, 1, 0])
})
