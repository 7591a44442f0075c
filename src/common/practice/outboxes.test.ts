// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiQuestionAnswer, apiQuestionDetail, apiQuestionGetAnswerResult } from '@/common/api/question'
import { RequestError } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { TransportError } from '@/platform/http'
import { keepPractice, ownPractices } from './keptPractices'
import { outboxOf, sendKeptAnswers } from './outboxes'

vi.mock('@/common/api/question')
vi.mock('@/common/api/user')

const post = vi.mocked(apiQuestionAnswer)
const sent = () => post.mock.calls.map(([{ question_id }]) => question_id)

// The phone has kept the answer A to two questions. Since then, the user has answered B to the first one on another device.
beforeEach(() => {
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userId: 1 })
  const answers = [1, 2].map((id) => ({ id, input: ['A'], isUnsent: true, older: [''] }))
  keepPractice({ id: 7, user_id: 1, opened: {}, answers })
  post.mockReset().mockResolvedValue({ is_correct: 1 })
  vi.mocked(apiQuestionDetail).mockImplementation(
    async ({ question_id }) => (question_id === 1 ? { user_answer: { answer: ['B'] } } : {}) as never,
  )
})

it('sends the answers less and less often while the server takes none, and again soon after it has taken one', async () => {
  vi.useFakeTimers()
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  vi.mocked(apiQuestionGetAnswerResult).mockResolvedValue(null as never)
  const start = Date.now()
  const seconds: number[] = []
  post.mockImplementation(async () => {
    seconds.push((Date.now() - start) / 1000)
    throw new TransportError()
  })
  void sendKeptAnswers()
  await vi.advanceTimersByTimeAsync(200_000)
  expect(seconds).toEqual([0, 5, 15, 35, 75, 135, 195])

  post.mockReset().mockResolvedValue({ is_correct: 1 })
  await outboxOf(7).send({ id: 3, input: ['C'] })
  await vi.advanceTimersByTimeAsync(5000)
  expect(sent()).toEqual([3, 2])
  vi.useRealTimers()
})

it.each([
  ['refuses to say how a practice stands', () => Promise.reject(new RequestError('练习未完成'))],
  ['says null instead', () => Promise.resolve(null as never)],
  ['sends an error page instead', () => Promise.reject(new TransportError())],
])('if the server %s, the phone compares its answers one by one', async (_, result) => {
  vi.mocked(apiQuestionGetAnswerResult).mockImplementation(result)
  await sendKeptAnswers()
  expect(sent()).toEqual([2])
})

it('sends no answer that could not be compared', async () => {
  vi.mocked(apiQuestionGetAnswerResult).mockRejectedValue(new TransportError())
  vi.mocked(apiQuestionDetail).mockRejectedValue(new TransportError())
  await sendKeptAnswers()
  expect(sent()).toEqual([])
})

it.each([
  ['is slow', () => new Promise<never>((resolve) => setTimeout(resolve, 700))],
  ['fails', () => new Promise<never>((_, reject) => setTimeout(reject, 700, new RequestError('题目不存在')))],
  ['hangs', () => new Promise<never>(() => {})],
])('sends the last answer after the others, also if one of them %s', async (_, sendFirst) => {
  vi.useFakeTimers()
  const answers = [2, 3, 4].map((id) => ({ id, input: ['A'], isUnsent: true, older: [''] }))
  keepPractice({ id: 7, user_id: 1, opened: {}, answers })
  post.mockImplementationOnce(sendFirst)
  // When the user comes back to the app, both the app and the page of the practice send the answers.
  void sendKeptAnswers()
  void sendKeptAnswers()
  await vi.advanceTimersByTimeAsync(600)
  expect(sent()).toEqual([2, 3])
  await vi.advanceTimersByTimeAsync(3000)
  expect(sent()).toEqual([2, 3, 4])
  vi.useRealTimers()
})

it('finds the kept answers as soon as the user’s record arrives, even if it was asked for them before', () => {
  const user = userStore()
  user.userId = undefined
  expect(outboxOf(7).waiting()).toEqual([])
  user.userId = 1
  expect(outboxOf(7).waiting()).toHaveLength(2)
})

it('goes on keeping the last of several quick answers when an earlier one with the same text arrives', async () => {
  const arrivals: (() => void)[] = []
  post.mockImplementation(() => new Promise((resolve) => arrivals.push(() => resolve({ is_correct: 1 }))))
  const outbox = outboxOf(7)
  for (const input of [['A'], ['B'], ['A']]) {
    outbox.put({ id: 2, input })
    void outbox.send({ id: 2, input })
  }
  arrivals[0]!()
  await vi.waitFor(() => expect(arrivals).toHaveLength(2))
  expect(ownPractices()[0]!.answers[1]).toMatchObject({ id: 2, isUnsent: true })
})
