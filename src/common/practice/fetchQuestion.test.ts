import { expect, it, vi } from 'vitest'
import { apiQuestionDetail } from '@/common/api/question'
import { RequestError, SignedOut } from '@/common/api/request'
import { TransportError } from '@/platform/http'
import { bareEntry } from './entry'
import { fetchQuestion } from './fetchQuestion'

vi.mock('@/common/api/question')

it.each([
  ['the server refuses it', new RequestError('题目不存在'), true],
  ['the server has no record', undefined, true],
  ['the network fails', new TransportError(), false],
  ['the sign-in has expired', new SignedOut(), false],
])('if %s, a question is gone', async (_, failure, isGone) => {
  vi.mocked(apiQuestionDetail).mockImplementation(async () => {
    if (failure) throw failure
    return [] as never
  })
  const entry = bareEntry({ id: 1 })
  await expect(fetchQuestion(entry, { mode: '' })).rejects.toThrow()
  expect(entry.isGone).toBe(isGone)
})
