import { expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { madeChanges, Refusal, RequestError, SignedOut } from '@/common/api/request'
import { loadBehindPage } from '@/platform/masked'
import { usePagedList } from './usePagedList'

type Sent = { page: number; limit: number; keyword?: string }

const rows = (count: number, from = 0) => Array.from({ length: count }, (_, i) => from + i)
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

function listOf(answers: (sent: Sent) => Promise<unknown>, options = {}) {
  const endpoint = vi.fn(answers)
  return { endpoint, ...effectScope().run(() => usePagedList(endpoint as (sent: Sent) => Promise<number[]>, options))! }
}

it('appends full pages and ends with a short one', async () => {
  const { list, isMore, run, endpoint } = listOf(async ({ page }) => rows(page < 3 ? 10 : 3, page * 100))
  await flushPromises()
  await run()
  await run()
  expect(list.value).toHaveLength(23)
  expect(isMore.value).toBe(false)
  await run()
  expect(endpoint).toHaveBeenCalledTimes(3)
})

it.each([
  [[1], 'ready'],
  [{}, 'empty'],
  [null, 'empty'],
  [new SignedOut(), 'signedOut'],
  [new RequestError(), 'failed'],
])('after the answer %o the state is %s', async (result, expected) => {
  const { state, list } = listOf(() => (result instanceof Error ? Promise.reject(result) : Promise.resolve(result)))
  expect(state.value).toBe('loading')
  await flushPromises()
  expect([state.value, list.value]).toEqual([expected, expected === 'ready' ? [1] : []])
})

it('loads a failed page again, also the first one', async () => {
  let broken = true
  const { list, run, page, error, endpoint } = listOf(async () => {
    if (broken) throw new RequestError('网络请求异常')
    return rows(10)
  })
  await flushPromises()
  expect(error.value).toBe('网络请求异常')
  broken = false
  await run()
  broken = true
  await run()
  expect([page.value, list.value.length]).toEqual([1, 10])
  broken = false
  await run()
  expect(endpoint.mock.calls.map(([sent]) => sent.page)).toEqual([1, 1, 2, 2])
})

it('drops the answer of a load that a refresh has replaced', async () => {
  const answers: Record<string, (rows: number[]) => void> = {}
  const { list, run, refresh } = listOf(
    ({ keyword = 'old' }) => new Promise<number[]>((resolve) => (answers[keyword] = resolve)),
  )
  void refresh({ keyword: 'new' })
  expect(list.value).toEqual([])
  answers.new!([2])
  await flushPromises()
  answers.old!([1])
  await flushPromises()
  expect(list.value).toEqual([2])
  await run()
})

it('loads all its pages again if the user changes something during a reload, because its answer may be older', async () => {
  let mark = 0
  const { list, run, retry, endpoint } = listOf(async () => rows(10, mark))
  await flushPromises()
  await run()
  const reload = loadBehindPage(retry)
  madeChanges.value++
  mark = 100
  await reload
  expect(list.value).toEqual([...rows(10, 100), ...rows(10, 100)])
  expect(endpoint.mock.calls.map(([sent]) => sent.page)).toEqual([1, 2, 1, 2, 1, 2])
})

it('is empty after a refusal, without calling `transform`', async () => {
  const { list, isMore, error } = listOf(
    async () => {
      throw new Refusal()
    },
    { transform: ({ data }: { data: number[] }) => data.length && data },
  )
  await flushPromises()
  expect([list.value, isMore.value, error.value]).toEqual([[], false, false])
})

it('`refresh` rejects when the load fails', async () => {
  const { refresh } = listOf(async () => {
    throw new RequestError('网络请求异常')
  })
  await expect(refresh()).rejects.toThrow('网络请求异常')
})

it('keeps its rows when a reload of the same list fails', async () => {
  let broken = false
  const { state, list, refresh, retry } = listOf(async () => (broken ? Promise.reject(new RequestError('down')) : [1]))
  await flushPromises()
  broken = true
  await retry()
  expect([state.value, list.value]).toEqual(['ready', [1]])
  await refresh({ keyword: 'new' }).catch(() => {})
  expect([state.value, list.value]).toEqual(['failed', []])
})

it('keeps the old rows until the answer, but not when a load with other fields fails', async () => {
  let broken = false
  const { list, refresh } = listOf(
    async ({ keyword = 'all' }) => {
      if (broken) throw new RequestError('网络请求异常')
      return [keyword]
    },
    { keepRows: true },
  )
  await flushPromises()
  const again = refresh()
  expect(list.value).toEqual(['all'])
  await again
  broken = true
  await refresh().catch(() => {})
  expect(list.value).toEqual(['all'])
  const overtaken = refresh({ keyword: 'new' })
  await refresh().catch(() => {})
  await overtaken
  expect(list.value).toEqual([])
})

it('sends the fields of page 1 for the next page, and drops the rows when a reload with other fields fails', async () => {
  let keyword = 'old'
  let broken = false
  const answers = async (sent: Sent) => (broken ? Promise.reject(new RequestError('down')) : [sent.keyword])
  const { list, run, refresh } = listOf(answers, { keepRows: true, endless: true, fields: () => ({ keyword }) })
  await flushPromises()
  keyword = 'typed'
  await run()
  expect(list.value).toEqual(['old', 'old'])
  broken = true
  await refresh().catch(() => {})
  expect(list.value).toEqual([])
})

it('loads all its pages again when the user comes back, so that they find the row where they were', async () => {
  let day = 0
  const { list, run, retry, isMore } = listOf(async ({ page }) => rows(page < 3 ? 10 : 3, page * 100 + day))
  await flushPromises()
  await run()
  await run()
  day = 1
  await loadBehindPage(retry)
  expect(list.value).toEqual([...rows(10, 101), ...rows(10, 201), ...rows(3, 301)])
  expect(isMore.value).toBe(false)
  await retry()
  expect(list.value).toHaveLength(10)
})

it('loads the page again that was loading when the user left, and one empty page to find the end', async () => {
  const { run, retry, awaitsRows, endpoint } = listOf(async ({ page }) => rows(page < 3 ? 10 : 0), { endless: true })
  const pagesOnReturn = async () => {
    endpoint.mockClear()
    await loadBehindPage(retry)
    return endpoint.mock.calls.map(([sent]) => sent.page)
  }
  await flushPromises()
  void run()
  expect(await pagesOnReturn()).toEqual([1, 2])
  await run()
  await run()
  expect(await pagesOnReturn()).toEqual([1, 2, 3])
  expect(awaitsRows.value).toBe(false)
  expect(await pagesOnReturn()).toEqual([1, 2, 3])
})

it('asks for the same pages in each reload, even if the reloads overlap', async () => {
  const { run, retry, endpoint } = listOf(async ({ page }) => rows(page === 1 ? 10 : 0))
  await flushPromises()
  await run()
  endpoint.mockClear()
  await Promise.all([1, 2, 3].map(() => loadBehindPage(retry)))
  expect(endpoint.mock.calls.map(([sent]) => sent.page)).toEqual([1, 2, 1, 2, 1, 2])
})

it('counts a reload that replaces its pages with page 1, but not one that finds the last page empty', async () => {
  let count = 11
  const { run, retry, cuts } = listOf(async ({ page }) => rows(count).slice(page * 10 - 10, page * 10))
  await flushPromises()
  await run()
  await retry()
  expect(cuts.value).toBe(1)
  await run()
  count = 10
  await loadBehindPage(retry)
  expect(cuts.value).toBe(1)
})

const withIds = (ids: number[]) => ids.map((id) => ({ id }))

it.each([
  ['others add rows at the top', [...rows(3, 100), ...rows(22, 1)], rows(22, 1)],
  ['the server changes the order', [12, ...rows(10, 2), 1, ...rows(10, 13)], [...rows(11, 1), ...rows(10, 13)]],
])('lists no row twice if %s between two pages', async (_, later, listed) => {
  let now = rows(22, 1)
  const { list, run } = listOf(async ({ page }) => withIds(now.slice(page * 10 - 10, page * 10)))
  await flushPromises()
  now = later
  await run()
  await run()
  expect(list.value).toEqual(withIds(listed))
})

it('lists rows that look alike and have no id', async () => {
  const buyers = Array(25).fill({ name: '微信用户' })
  const { list, run } = listOf(async ({ page }) => buyers.slice(page * 10 - 10, page * 10))
  await flushPromises()
  await run()
  await run()
  expect(list.value).toEqual(buyers)
})

it('ends if the server sends the same page again and again', async () => {
  const { list, run, isMore, endpoint } = listOf(async () => withIds(rows(10, 1)))
  await flushPromises()
  await run()
  await run()
  expect([list.value.length, isMore.value, endpoint.mock.calls.length]).toEqual([10, false, 2])
})

it('says that it is empty also during an unseen reload, and after one that has failed, unless the user has changed something', async () => {
  let answer: () => Promise<unknown[]> = async () => []
  const { state, retry } = listOf(() => answer())
  await flushPromises()
  answer = () => Promise.reject(new RequestError('网络请求异常'))
  const reload = loadBehindPage(retry)
  expect(state.value).toBe('empty')
  await reload
  expect(state.value).toBe('empty')
  madeChanges.value++
  await loadBehindPage(retry)
  expect(state.value).toBe('failed')
})

it('loads the next page after the reloads during which the user has reached the end', async () => {
  const { list, run, retry } = listOf(async ({ page }) => rows(page < 3 ? 10 : 3))
  await flushPromises()
  const reload = loadBehindPage(retry)
  void run()
  void loadBehindPage(retry)
  await reload
  await flushPromises()
  expect(list.value).toHaveLength(20)
})

it('prepares once for all pages that load together, and for the next pages not again', async () => {
  const prepare = vi.fn(async () => 'all')
  const endpoint = async ({ page }: Sent, category: string) => rows(10).map(() => `${category} ${page}`)
  const { list, run, retry } = effectScope().run(() => usePagedList(endpoint, { prepare }))!
  await flushPromises()
  await run()
  expect(prepare).toHaveBeenCalledOnce()
  prepare.mockResolvedValue('new')
  await loadBehindPage(retry)
  expect(prepare).toHaveBeenCalledTimes(2)
  expect(list.value).toEqual([...Array(10).fill('new 1'), ...Array(10).fill('new 2')])
})

it.each([
  ['`prepare` fails', 0, { prepare: async () => Promise.reject(new RequestError('down')) }],
  ['a page fails', 1, {}],
])('when %s, the list fails and calls `onError` %i times', async (_, calls, options) => {
  const onError = vi.fn()
  const { state } = listOf(async () => Promise.reject(new RequestError('down')), { ...options, onError })
  await flushPromises()
  expect(state.value).toBe('failed')
  expect(onError).toHaveBeenCalledTimes(calls)
})

it('ends at the last page that a `numbered` answer names, and sends no page size', async () => {
  const { list, run, endpoint } = listOf(async ({ page }) => ({ data: [page], current_page: page, last_page: '2' }), {
    limit: null,
    numbered: (answer: object) => answer,
  })
  await flushPromises()
  await run()
  await run()
  expect(list.value).toEqual([1, 2])
  expect(endpoint.mock.calls.map(([sent]) => sent)).toEqual([{ page: 1 }, { page: 2 }])
})

it('drops the rows and the answer as soon as a watched source changes', async () => {
  const bank = ref(1)
  const { list, lastAnswer } = listOf(() => (bank.value > 1 ? new Promise(() => {}) : Promise.resolve([1])), {
    keepRows: true,
    watchRefresh: [bank],
  })
  await flushPromises()
  bank.value = 2
  await nextTick()
  expect([list.value, lastAnswer.value]).toEqual([[], undefined])
})
