/*
 * Checks how menu entries are split over two pages, and that an unknown kind stays visible but
 * inert.
 */
import { expect, it } from 'vitest'
import { menuPages } from './menu'

const entry = (type: string) => ({ type, icon: '', name: type })

it.each([
  [0, []],
  [10, [10]],
  [11, [10, 1]],
  [25, [10, 15]],
])('%i entries make pages of %j', (count, sizes) => {
  expect(menuPages(Array(count).fill(entry('course'))).map((page) => page.length)).toEqual(sizes)
})

it('shows an entry of an unknown kind, but opens nothing', () => {
  // The word "constructor" would be found on a plain object through its prototype, so it must
  // count as unknown.
  const [page] = menuPages(['lottery', 'constructor', 'clock'].map(entry))
  expect(page?.map(({ isInert }) => isInert)).toEqual([true, true, false])
})
