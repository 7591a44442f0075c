import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { madeChanges } from '@/common/api/request'
import { useLoadOnReturn, type Placeholder } from './loadable'

const page = vi.hoisted(() => ({ show: (reason: string): unknown => reason }))
vi.mock('@/platform/pages', () => ({ onPageShow: (hook: typeof page.show) => (page.show = hook) }))

it.each<
  [string, { placeholder?: Placeholder; isLoading?: boolean; isLoadedByPage?: boolean; showsChanges?: boolean }, number]
>([
  ['has loaded', {}, 1],
  ['is still loading what it showed before the change', { placeholder: 'loading', isLoading: true }, 1],
  ['has never loaded', { placeholder: 'loading' }, 0],
  ['is loaded by the page itself', { isLoadedByPage: true }, 0],
  ['shows nothing that the user can change', { showsChanges: false }, 0],
])('after a change, a list that %s loads again at the next return: %o', async (_, situation, loads) => {
  const { placeholder = 'empty', isLoading = false, isLoadedByPage = false, showsChanges = true } = situation
  const load = vi.fn()
  let loading = isLoading
  useLoadOnReturn({ load, isLoading: () => loading, placeholder: ref(placeholder), showsChanges })
  await page.show('return')
  expect(load, 'a mere return sends nothing').not.toHaveBeenCalled()
  madeChanges.value++
  const shown = page.show('return')
  loading ||= isLoadedByPage
  await shown
  expect(load).toHaveBeenCalledTimes(loads)
})

it('loads at each return until a load succeeds, and then no more', async () => {
  const load = vi.fn()
  const loadsOnReturn = useLoadOnReturn({ load, isLoading: () => false, placeholder: ref('empty'), showsChanges: true })
  madeChanges.value++
  await page.show('return')
  await page.show('return')
  loadsOnReturn.value = false
  await page.show('return')
  expect(load).toHaveBeenCalledTimes(2)
})
