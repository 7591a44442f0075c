import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { RequestError } from '@/common/api/request'
import { useCategoryList } from './useCategoryList'

vi.mock('@/platform/pages', () => ({
  onPageShow: (show: () => void) => show(),
  usePage: () => ({ scrollToTop() {} }),
}))

const settled = () => new Promise((resolve) => setTimeout(resolve))

/** Each page has one row, which says what it was asked for with. */
async function open(options: { first?: string; endless?: boolean } = {}) {
  const askCategories = vi.fn(async () => ['books', 'tools'])
  const askRows = vi.fn(async ({ page, keyword }, category?: string) => [`${category} ${page} ${keyword}`.trim()])
  const made = effectScope().run(() => useCategoryList({ askCategories, askRows, ...options }))!
  await settled()
  return { ...made, rows: made.list.list, askCategories, askRows }
}

it('asks for the categories before every page, and sends the keyword as it stands', async () => {
  const { list, rows, keyword, position, askCategories } = await open({ endless: true })
  keyword.value = 'law'
  await list.run()
  expect(rows.value).toEqual(['books 1', 'books 2 law'])

  askCategories.mockResolvedValue(['books', 'flags'])
  position.value = 1
  await settled()
  expect(rows.value).toEqual(['flags 1 law'])
})

it.each([
  [['maps'], ['all', 'maps']],
  [[], ['all']],
  [null, ['all', 'books', 'tools']],
])('after the answer %j the strip has %j', async (answer, strip) => {
  const { list, categories, askCategories } = await open({ first: 'all' })
  askCategories.mockResolvedValue(answer!)
  await list.retry()
  expect(categories.value).toEqual(strip)
})

it('fails with its categories, and keeps its rows unless they are another category’s', async () => {
  const { list, rows, position, askCategories, askRows } = await open()
  askCategories.mockRejectedValue(new RequestError())
  await list.retry()
  expect(rows.value).toEqual(['books 1'])

  position.value = 1
  await settled()
  expect([list.state.value, rows.value]).toEqual(['failed', []])
  expect(askRows).toHaveBeenCalledOnce()
})

it('drops categories that a later load has overtaken', async () => {
  const { search, rows, categories, askCategories } = await open()
  let answer!: (late: string[]) => void
  askCategories.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const overtaken = search('old')
  await search('new')
  answer(['stale'])
  await overtaken
  expect([categories.value, rows.value]).toEqual([['books', 'tools'], ['books 1 new']])
})
