import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { userStore } from '@/common/store/user_store'
import { keepPractice } from './keptPractices'
import { createOutbox } from './outbox'
import { questionsOf } from './practiceQuestions'

vi.mock('@/common/api/user')

it.each([
  ['the same user', 1, [['B'], ['A'], ['A']], [2]],
  ['another user', 2, [['B'], ['B'], []], []],
])('%s gets the answers that the phone has kept, unless the server has newer ones', async (_, id, inputs, unsent) => {
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userInfo: { id } })
  const kept = (id: number, isUnsent: boolean) => ({ id, input: ['A'], isUnsent })
  keepPractice({ id: 7, user_id: 1, opened: {}, answers: [kept(1, false), kept(2, true), kept(3, false)] })

  const practice = { testResId: '7', current: 0, list: [], earlier: new Map() }
  const outbox = createOutbox(async () => {})
  const given = [1, 2].map((question_id) => ({ question_id, answer_arr: ['B'], is_correct: 0 }))
  await questionsOf(practice, outbox).setQuestions([1, 2, 3], given)
  expect(practice.list.map(({ input }) => input)).toEqual(inputs)
  expect(outbox.unsent().map(({ id }) => id)).toEqual(unsent)
})
