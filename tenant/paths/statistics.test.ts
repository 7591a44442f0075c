import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { findByMobile } from '../rules/accounts.ts'
import { owner, start, world } from './testWorld.ts'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Takes the short mock exam of bank 501 on a day in March, for a minute. The right answers are B, D and f. */
async function sit(date: number, keys: string, { handsIn = true } = {}) {
  vi.setSystemTime(new Date(2025, 2, date, 12))
  const { give, submit } = await start({ practice_type: 'exam', target_id: 501001 }, owner)
  vi.advanceTimersByTime(60_000)
  for (const [i, id] of [501030005, 501020004, 501040004].entries()) await give(id, keys[i])
  if (handsIn) await submit()
}

it('counts all answers, but only the papers that were handed in, by bank, day and week', async () => {
  findByMobile(world, '13800000001')!.has.practices = []
  await sit(13, 'AAt')
  await sit(14, 'BDf')
  await sit(20, 'BAt', { handsIn: false })

  expect(await owner('/QuestionStatistic/index', { product_id: 501 })).toMatchObject({
    correct_rate: 44,
    quetion_num: 9,
    total_day: 3,
    total_time: 3,
    exam_max_score: 100,
    exam_avg_score: 50,
    exam_count: 2,
  })
  expect(await owner('/QuestionStatistic/index', { product_id: 502 })).toMatchObject({
    quetion_num: 0,
    exam_count: 0,
  })

  const trend = (type: string, time_type: string) =>
    owner('/QuestionStatistic/detailStatistic', { product_id: 501, type, time_type })
  expect(await trend('rate', 'week')).toEqual({
    date: ['03-14', '03-15', '03-16', '03-17', '03-18', '03-19', '03-20'],
    data: [100, 0, 0, 0, 0, 0, 33],
  })
  expect((await trend('qnumber', 'sevenweek')).data).toEqual([0, 0, 0, 0, 0, 3, 6])
  expect((await trend('exam', 'sevenweek')).data).toEqual([0, 0, 0, 0, 0, 0, 100])
})

it('ranks the owner higher after one short practice', async () => {
  const ownRow = async () => (await owner('/question/rank', { product_id: 501, limit: 20 })).my
  const before = await ownRow()
  const { give } = await start({ practice_type: 'chapter', target_id: 50102 }, owner)
  for (const [i, keys] of ['B', 'AC', 't', 'D'].entries()) await give(501020001 + i, ...keys)

  const after = await ownRow()
  expect(after.correct_count).toBe(before.correct_count + 4)
  expect(after.rank_number).toBeLessThan(before.rank_number)
})
