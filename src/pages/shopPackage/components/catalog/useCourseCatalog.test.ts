// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { useCourseCatalog } from './useCourseCatalog'

vi.mock('@/common/api/product', () => ({
  apiProductCourseCata: async () => [{ id: 51 }, { id: 52 }, { id: 53 }],
  // Without a chapter id the list is empty, so only an opened chapter brings lessons, named after
  // its id.
  apiProductSourceList: async ({ cata_id }: { cata_id?: number }) => (cata_id ? [{ name: `of ${cata_id}` }] : []),
}))

it.each([
  { when: 'opens', tapped: undefined, index: 2, name: 'of 53' },
  { when: 'stays closed if the user has opened another', tapped: 0, index: 0, name: 'of 51' },
])('a chapter that is named only after the chapters have loaded $when', async ({ tapped, index, name }) => {
  // No chapter has the id 0, so `firstToOpen` returns -1 and nothing opens at first.
  const named = ref(0)
  const { chapters, lessons, openIndex, toggle } = effectScope().run(() =>
    useCourseCatalog('3', (loaded) => loaded.findIndex(({ id }) => id === named.value)),
  )!
  await expect.poll(() => chapters.state.value).toBe('ready')
  // `toggle` sets the position at once, before its request ends, so the later change of `named`
  // finds a chapter already opened.
  if (tapped !== undefined) void toggle(tapped)

  named.value = 53
  // The watcher runs after the change, not during it, so the position is read one tick later.
  await nextTick()
  expect(openIndex.value).toBe(index)
  await expect.poll(() => lessons.list.value).toEqual([{ name }])
})
