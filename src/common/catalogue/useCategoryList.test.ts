/*
 * Runs `useCategoryList` with fake loaders and a mocked page, and checks the rows, categories and
 * position that result. `open` creates the list and waits for the load that the first showing of
 * the page starts, so a test begins with page 1 of the first category. It then changes the
 * keyword, the position or a loader's answer, and loads again. The rows spell out their own query,
 * so an expected row also proves which request it came from.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { RequestError } from '@/common/api/request'
import { loadBehindPage } from '@/platform/masked'
import { useCategoryList } from './useCategoryList'

const page = vi.hoisted(() => ({ show: () => {} }))

vi.mock('@/platform/pages', () => ({
  // Shows the page at once, and keeps the callback so that a test can show the page again.
  onPageShow: (show: () => void) => (page.show = show)(),
  usePage: () => ({ scrollToTop() {} }),
}))

/**
 * A timer fires only after the pending promise callbacks, so a whole chain of resolved loads has
 * finished by then.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

const named = (...names: string[]) => names.map((id) => ({ id }))

interface Opened {
  first?: { id: string }
  endless?: boolean
}

/** Each page has one row, which says for which category, page and keyword it was loaded. */
async function open(options: Opened = {}) {
  const loadCategories = vi.fn(async () => named('books', 'tools'))
  const loadRows = vi.fn(async ({ page, keyword }, category?: { id: string }) => [
    `${category?.id} ${page} ${keyword}`.trim(),
  ])
  const made = effectScope().run(() => useCategoryList({ loadCategories, loadRows, ...options }))!
  await flushPromises()
  return { ...made, rows: made.list.list, loadCategories, loadRows }
}

it('loads the categories before page 1, and uses a new keyword only from the next page 1 on', async () => {
  const { list, rows, keyword, position, loadCategories } = await open({ endless: true })
  keyword.value = 'law'
  // This loads page 2, which must match the rows above it, so the new keyword isn't sent yet.
  await list.run()
  expect(rows.value).toEqual(['books 1', 'books 2'])

  position.value = 1
  await flushPromises()
  expect(rows.value).toEqual(['tools 1 law'])
  expect(loadCategories).toHaveBeenCalledTimes(2)

  // The position is already 1, so the setter returns early and the categories aren't loaded a
  // third time.
  position.value = 1
  expect(loadCategories).toHaveBeenCalledTimes(2)
})

// An empty list is a valid answer and leaves only `first`. With null, the categories from the
// previous load stay.
it.each([
  [named('maps'), ['all', 'maps']],
  [[], ['all']],
  [null, ['all', 'books', 'tools']],
])('after the answer %j the categories are %j', async (answer, strip) => {
  const { list, categories, loadCategories } = await open({ first: { id: 'all' } })
  loadCategories.mockResolvedValue(answer!)
  await list.retry()
  expect(categories.value).toEqual(named(...strip))
})

// The choice is kept by id, not by index: "tools" moves from 1 to 2. Both pages that were loaded
// before are expected back.
it.each([
  ['stays chosen at its new position', named('maps', 'books', 'tools'), 2, ['tools 1', 'tools 2']],
  ['is replaced with the first one when it is gone', named('books'), 0, ['books 1', 'books 2']],
])('when the page is shown again, the chosen category %s', async (_, answer, place, expected) => {
  const { list, rows, position, loadCategories } = await open({ endless: true })
  position.value = 1
  await flushPromises()
  await list.run()
  loadCategories.mockResolvedValue(answer)
  loadBehindPage(page.show)
  await flushPromises()
  expect([position.value, rows.value]).toEqual([place, expected])
})

it('fails when the categories fail, and keeps its rows if they belong to the chosen category', async () => {
  const { list, rows, position, loadCategories, loadRows } = await open()
  loadCategories.mockRejectedValue(new RequestError())
  await list.retry()
  expect(rows.value).toEqual(['books 1'])

  position.value = 1
  await flushPromises()
  expect([list.state.value, rows.value]).toEqual(['failed', []])
  // The one call is from `open`. Neither failed load got as far as asking for rows.
  expect(loadRows).toHaveBeenCalledOnce()
})

it('ignores late categories of an earlier load', async () => {
  const { search, rows, categories, loadCategories } = await open()
  let answer!: (late: { id: string }[]) => void
  // Only the first search gets this pending promise. The second uses the normal answer and
  // finishes first, so "stale" arrives when its load has been overtaken.
  loadCategories.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const overtaken = search('old')
  await search('new')
  answer(named('stale'))
  await overtaken
  expect([categories.value, rows.value]).toEqual([named('books', 'tools'), ['books 1 new']])
})
