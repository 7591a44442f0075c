// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { apiQuestionAnswer, apiQuestionGetAnswerResult, type PracticeResult } from '@/common/api/question'
import { userStore } from '@/common/store/user_store'
import type { QuestionItem } from './entry'
import { keepPractice } from './keptPractices'
import { outboxOf } from './outboxes'
import { questionsOf } from './practiceQuestions'

vi.mock('@/common/api/question')
vi.mock('@/common/api/user')

// The phone has kept the answer A to three questions, and only the second one is unsent. The server has B, B and nothing.
it.each([
  ['goes on', {}, [['B'], ['A'], []], [2], false],
  ['was begun by another user', { userId: 2 }, [['B'], ['B'], []], [], false],
  ['is reviewed', { isReview: true }, [[], [], []], [], false],
  ['was handed in on another device', { sub_time: '12:00' }, [['A'], ['A'], ['A']], [], true],
])('if a practice %s, the page shows the right answers, and sends only missing ones', async (_, given, ...expected) => {
  const { userId, isReview, sub_time } = { userId: 1, isReview: false, sub_time: '', ...given }
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userId })
  const answers = [1, 2, 3].map((id) => ({ id, input: ['A'], isUnsent: id === 2 }))
  keepPractice({ id: 7, user_id: '1', opened: {}, answers })
  const post = vi.mocked(apiQuestionAnswer).mockReset().mockResolvedValue({ is_correct: 1 })
  const qmain = { type: 1, material_id: 0 }
  const detail = [['B'], ['B'], []].map((answer_arr) => ({ qmain, answer_arr, is_correct: 0 }))
  const result = { sub_time, question_ids: [1, 2, 3], detail } as Partial<PracticeResult> as PracticeResult
  vi.mocked(apiQuestionGetAnswerResult).mockResolvedValue(result)

  const showReport = vi.fn()
  const state = { testResId: '7', isReview, handInState: 'open' as const, current: 0, earlier: new Map() }
  const practice = { ...state, list: [] as QuestionItem[] }
  const { setQuestions, catchUp } = questionsOf(practice, { showReport })
  await setQuestions([1, 2, 3])
  await catchUp()
  const inputs = practice.list.map(({ input }) => input)
  const sent = post.mock.calls.map(([{ question_id }]) => question_id)
  expect([inputs, sent, showReport.mock.calls.length > 0]).toEqual(expected)
})

it('keeps the unsent answers in the order in which the user gave them, so that the last one is sent last', async () => {
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userId: 1 })
  const state = { testResId: '8', isReview: false, handInState: 'open' as const, current: 0, earlier: new Map() }
  const { setQuestions, answersToKeep } = questionsOf({ ...state, list: [] }, { showReport: vi.fn() })
  await setQuestions([1, 2, 3])
  for (const id of [3, 1]) outboxOf('8').put({ id, input: ['A'] })
  expect(answersToKeep().map(({ id }) => id)).toEqual([3, 1])
})
