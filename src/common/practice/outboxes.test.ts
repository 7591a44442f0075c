// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiQuestionAnswer } from '@/common/api/question'
import { userStore } from '@/common/store/user_store'
import { keepPractice, ownPractices } from './keptPractices'
import { outboxOf } from './outboxes'

vi.mock('@/common/api/question')
vi.mock('@/common/api/user')

const post = vi.mocked(apiQuestionAnswer)

// The phone has kept the answer A to two questions.
beforeEach(() => {
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userId: 1 })
  const answers = [1, 2].map((id) => ({ id, input: ['A'], isUnsent: true, older: [''] }))
  keepPractice({ id: 7, user_id: 1, opened: {}, answers })
  post.mockReset().mockResolvedValue({ is_correct: 1 })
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
