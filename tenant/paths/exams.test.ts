/*
 * Tests who may begin an exam, when an attempt counts, and what the records show afterwards.
 * Beginning an exam opens an attempt, and submitting it uses one up and starts the waiting time.
 * Time stands still unless a test moves it, so durations and waiting times are exact. The tests
 * give products to the newcomer directly, without an order, and read the effects through the
 * product, the exam and its public records.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { findByMobile } from '../rules/accounts.ts'
import { grant } from '../rules/ownership.ts'
import { newcomer, owner, start, visitor, world } from './testWorld.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The phone number is that of the newcomer, the default user of the helpers below.
 */
const giveProduct = (product: number) => grant(world, findByMobile(world, '13800000002')!, product)
const begin = (target_id: number, user = newcomer) => start({ practice_type: 'professional', target_id }, user)
const info = (product_id: number, user = newcomer) => user('/Exam/info', { product_id })
const facts = async (id: number) => (await newcomer('/product/detail', { id })).exam_info
const records = (product_id: number, is_my: 0 | 1, user = newcomer) =>
  user('/Exam/getExamLog', { product_id, is_my, limit: 30 })

it('counts an attempt and starts the waiting time only when the user hands in', async () => {
  giveProduct(1002)
  const others = (await records(1002, 0)).length
  const { submit } = await begin(1002)
  // The attempt is open, but all 3 are still left.
  expect(await facts(1002)).toMatchObject({ exam_num: 3, left_num: 3, next_time: 0 })

  // 65,000 ms are 65 seconds, which the record shows as 1 minute 5 seconds.
  vi.advanceTimersByTime(65_000)
  await submit()
  expect(await facts(1002)).toMatchObject({ left_num: 2, next_time: 30, can_join: 1 })
  expect(await records(1002, 1)).toMatchObject([{ show_time: '1分5秒', score: -1, extra: '不公布' }])
  expect(await records(1002, 0)).toHaveLength(others + 1)
  expect(await newcomer('/user/myProduct', { type: 10 })).toMatchObject([{ extra: '可考3次 · 已考1次' }])

  // The 30 seconds run from the submission. They block the exam until the clock has moved on by
  // the full time.
  await expect(info(1002)).rejects.toThrow('还需等待30秒')
  vi.advanceTimersByTime(30_000)
  await expect(info(1002)).resolves.toBeDefined()
})

it('publishes no score and no correct rate before a teacher has marked the written answers', async () => {
  giveProduct(1006)
  const { submit, result } = await begin(1006)
  await submit()
  const unmarked = { score: -1, extra: '待批阅', correct_rate: '--' }
  // A score of -1 means that there is none to show yet. The result and the record must both hide
  // it.
  expect([await result(), ...(await records(1006, 1))]).toMatchObject([unmarked, unmarked])
})

it('counts no attempt for a clock-in task, and rejects an attempt that the user has begun again', async () => {
  giveProduct(1112)
  const task = await begin(1001)
  const [{ id }] = (await newcomer('/Clock/all', { product_id: 1112 })).filter(
    (each: { exam_id: number }) => each.exam_id === 1001,
  )
  // The clock-in claims the running attempt for the task. It must come before the submission,
  // which would otherwise use up one of the 3 attempts.
  await newcomer('/Clock/homeWorkSubmit', { content_id: id })
  await task.submit()
  expect(await facts(1001)).toMatchObject({ left_num: 3, next_time: 0 })

  giveProduct(1014)
  const given = await begin(1014)
  // Beginning again replaces the open attempt, so the first one can't be submitted any more.
  await begin(1014)
  await expect(given.submit()).rejects.toThrow('记录不存在')
})

it('lets users finish an exam after its end, but not begin it', async () => {
  giveProduct(1014)
  const { submit } = await begin(1014)
  vi.advanceTimersByTime(30 * 86_400_000)
  // The open attempt keeps the exam accessible after its end. The refused second start must leave
  // it untouched, since it is submitted right after.
  await expect(info(1014)).resolves.toBeDefined()
  await expect(begin(1014)).rejects.toThrow('考试已于')
  await submit()
  // With the attempt handed in, nothing is open any more and the exam is refused again.
  await expect(info(1014)).rejects.toThrow('次数已用完')
})

// Product 0 means that nothing is granted, and an empty refusal means that the user may begin.
it.each([
  ['a user who owns nothing', 0, 1001, '还没有开通'],
  ['the owner of the exam', 1001, 1001, ''],
  ['the owner of a linked product', 403, 1001, ''],
  ['a user whose plan has the exam today', 1112, 1001, ''],
  ['a user whose plan has the exam later', 1101, 1012, '还没有开通'],
  ['a user who comes too early', 1011, 1011, '考试将于'],
])('lets %s begin, or says why not', async (_, product, exam, refusal) => {
  if (product) giveProduct(product)
  // The information and the start have to follow the same rule, or the app would offer an exam
  // that can't be begun.
  for (const call of [info, begin]) {
    await (refusal ? expect(call(exam)).rejects.toThrow(refusal) : expect(call(exam)).resolves.toBeDefined())
  }
})

it('adds a like of this user at the first call, and removes it at the second', async () => {
  const [{ id, like }] = await records(1001, 0)
  const toggle = () => newcomer('/article/commentLike', { id, type: 3 })
  await toggle()
  expect((await records(1001, 0))[0]).toMatchObject({ like: like + 1, is_like: 1 })
  // The higher count is visible to other users, but is_like is set only for the one who gave the
  // like.
  expect((await records(1001, 0, owner))[0]).toMatchObject({ like: like + 1, is_like: 0 })
  await toggle()
  expect((await records(1001, 0, visitor))[0]).toMatchObject({ like, is_like: 0 })
})
