// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { apiQuestionGetAnswerResult, apiQuestionSubmit } from '@/common/api/question'
import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { SilentStop } from '@/platform/errors'
import { keepPractice } from './keptPractices'
import { sendKeptAnswers } from './outboxes'
import { useTimeUp } from './useTimeUp'

vi.mock('@/common/api/question')
vi.mock('@/common/api/user')
vi.mock('@/platform/dialogs')

// In the second case the dialog rejects instead of resolving. `useTimeUp` must swallow that and
// still hand in, or this practice would be left behind.
it.each([
  ['the message', () => true],
  ['the same message of another practice', () => Promise.reject(new SilentStop())],
])('hands in a late practice only after the user has closed %s', async (_, answer) => {
  setActivePinia(createPinia())
  userStore().$patch({ token: 'signed in', userId: 1 })
  // The kept practice already owes its hand-in, so `sendKeptAnswers` would submit it at once if
  // its id weren't in `leftToTheirPages`.
  keepPractice({ id: 7, user_id: 1, opened: { owesHandIn: true }, answers: [] })
  vi.mocked(apiQuestionGetAnswerResult).mockResolvedValue(null as never)
  let close = () => {}
  // `answer` is called only on closing, so the rejected promise doesn't exist before something
  // waits for it.
  vi.mocked(showModal).mockReturnValue(new Promise((resolve) => (close = () => resolve(answer()))))
  const handIn = vi.fn(async () => {})
  // The last parentheses start the returned function. It runs up to the open message without a
  // pause, so the id is reserved before the next call.
  const ended = useTimeUp({ testResId: 7, handInState: 'open' }, '答题时间到', '', handIn)()
  // The app does this when the user comes back to it.
  await sendKeptAnswers()
  expect(apiQuestionSubmit).not.toHaveBeenCalled()
  expect(handIn).not.toHaveBeenCalled()
  close()
  await ended
  expect(handIn).toHaveBeenCalledOnce()
})

it.each([
  ['fails', 'open', 1],
  ['succeeds', 'done', 0],
] as const)(
  'if the time runs out during the user’s own hand-in, and that %s, the app hands in %i more times',
  async (_, end, times) => {
    setActivePinia(createPinia())
    // The reset removes the calls and the hanging promise of the test above.
    vi.mocked(showModal).mockReset().mockResolvedValue(true)
    // It must be reactive, because `useTimeUp` watches `handInState` to learn how the user's own
    // hand-in ends.
    const practice = reactive<Parameters<typeof useTimeUp>[0]>({ testResId: 8, handInState: 'underWay' })
    const handIn = vi.fn(async () => {})
    const ended = useTimeUp(practice, '答题时间到', '', handIn)()
    expect(showModal).not.toHaveBeenCalled()
    // Back at "open", the practice is still due, so the message and the hand-in follow. At "done",
    // both are skipped.
    practice.handInState = end
    await ended
    expect(showModal).toHaveBeenCalledTimes(times)
    expect(handIn).toHaveBeenCalledTimes(times)
  },
)
