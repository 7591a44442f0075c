import { expect, it, vi } from 'vitest'
import { apiQuestionDetail } from '@/common/api/question'
import { RequestError, SignedOut } from '@/common/api/request'
import { TransportError } from '@/platform/http'
import { bareEntry } from './entry'
import { fetchQuestion, isDeleted } from './fetchQuestion'

vi.mock('@/common/api/question')

const sent = { practice_id: 7, mode: '' }
const refusal = new RequestError('题目不存在')

it.each([
  ['the server refuses it', refusal, true],
  ['the server has no record', undefined, true],
  ['the network fails', new TransportError(), false],
  ['the sign-in has expired', new SignedOut(), false],
])('if %s, a question is gone, until it loads', async (_, failure, isGone) => {
  const detail = vi.mocked(apiQuestionDetail).mockImplementation(async () => {
    if (failure) throw failure
    return [] as never
  })
  const entry = bareEntry({ id: 1 })
  await expect(fetchQuestion(entry, sent)).rejects.toThrow()
  expect(entry.isGone).toBe(isGone)

  detail.mockResolvedValue({ id: 1 } as never)
  await fetchQuestion(entry, sent)
  expect(entry.isGone).toBe(false)
})

it.each([
  ['refuses the answer and the question', refusal, refusal, true],
  ['refuses only the answer', refusal, undefined, false],
  ["can't be reached", new TransportError(), refusal, false],
])('if the server %s, the question is deleted: %s', async (_, ofAnswer, ofQuestion, isGone) => {
  vi.mocked(apiQuestionDetail).mockImplementation(async () => {
    if (ofQuestion) throw ofQuestion
    return { id: 1 } as never
  })
  expect(await isDeleted(1, ofAnswer, sent)).toBe(isGone)
})
