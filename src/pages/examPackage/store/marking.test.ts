import { expect, it, vi } from 'vitest'
import { apiQuestionAddCollect } from '@/common/api/question'
import { bareEntry } from '@/common/practice/entry'
import { markingOf } from './marking'
import type { PracticeState } from './practiceState'

vi.mock('@/common/api/question')

it('changes a flag once for two quick taps, and not at all if the server refuses or the question has not loaded', async () => {
  const { toggleCollect } = markingOf({} as PracticeState)
  const collected = bareEntry({ id: 1, state: 'NOTHING', is_collect: '1' })
  const refused = bareEntry({ id: 2, state: 'NOTHING', is_collect: 0 })
  const unloaded = bareEntry({ id: 3 })
  const send = vi.mocked(apiQuestionAddCollect).mockResolvedValue(null)
  send.mockResolvedValueOnce(null).mockRejectedValueOnce(new Error())

  await Promise.allSettled([collected, collected, refused, unloaded].map((entry) => toggleCollect(entry)))
  expect(send.mock.calls.map(([sent]) => sent?.question_id)).toEqual([1, 2])
  expect([collected.is_collect, refused.is_collect, unloaded.is_collect]).toEqual([0, 0, undefined])

  await toggleCollect(refused)
  expect(refused.is_collect).toBe(1)
})
