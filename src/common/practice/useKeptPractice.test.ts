// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, nextTick, reactive } from 'vue'
import { userStore } from '@/common/store/user_store'
import { pageKey } from '@/platform/pages/hooks'
import type { OpenPage } from '@/platform/pages/stack'
import { storage } from '@/platform/storage'
import { bareEntry } from './entry'
import type { PracticeQuestions } from './practiceQuestions'
import { useKeptPractice } from './useKeptPractice'

vi.mock('@/common/api/user')

it('whoever signs in above another user’s practice gets none of their answers', async () => {
  setActivePinia(createPinia())
  const user = userStore()
  user.$patch({ token: 'first', userId: 1 })
  const answersToKeep = () => [{ id: 1, input: ['A'], isUnsent: true }]
  // The stub has just the fields that the snapshot needs to be complete: an id above zero, a list
  // that isn't empty, and the answers.
  const practice = reactive({ testResId: 7, list: [bareEntry({ id: 1 })], current: 0, answersToKeep })
  const page = { url: 'practice?running=7', hooks: {} } as OpenPage
  createApp({
    setup() {
      useKeptPractice(practice as unknown as PracticeQuestions, () => ({ current: practice.current }))
      return () => ''
    },
  })
    .provide(pageKey, page)
    .mount(document.createElement('div'))
  // The watcher isn't immediate, so nothing is stored until something that the snapshot reads has
  // changed.
  practice.current = 1
  await nextTick()
  const kept = storage.get('practices')
  expect(kept).toMatchObject([{ user_id: 1 }])

  user.$reset()
  // The first user's component is still mounted. Its snapshot finds another visit than the one
  // noted in setup and returns undefined, so the watcher stores nothing.
  user.$patch({ token: 'second', userId: 2 })
  await nextTick()
  // `toBe` compares identity, so even an equal list written anew would fail here.
  expect(storage.get('practices')).toBe(kept)
})
