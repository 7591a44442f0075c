import { expect, it, vi } from 'vitest'
import { computed, effectScope } from 'vue'
import { madeChanges, Refusal, RequestError, SignedOut } from '@/common/api/request'
import { showLoading } from '@/platform/dialogs'
import { loadBehindPage, masked } from '@/platform/masked'
import { useRequest } from './useRequest'

vi.mock('@/platform/dialogs', () => ({ showLoading: vi.fn(() => () => {}) }))

it('keeps the answer to the latest call, and drops answers after its page has closed', async () => {
  const answers: Record<string, (text: string) => void> = {}
  const endpoint = ({ tab }: { tab: string }) => new Promise<string>((resolve) => (answers[tab] = resolve))
  const scope = effectScope()
  const { data, run } = scope.run(() => useRequest(endpoint, { auto: false }))!
  const calls = ['old', 'new'].map((tab) => run({ tab }))
  answers.new!('new')
  answers.old!('old')
  await Promise.all(calls)
  expect(data.value).toBe('new')

  const late = run({ tab: 'late' })
  scope.stop()
  answers.late!('late')
  await late
  expect(data.value).toBe('new')
})

it('shows no loading mask for a slow call after another one has replaced it', () => {
  vi.useFakeTimers()
  const { run } = effectScope().run(() => useRequest(() => masked(new Promise(() => {})), { auto: false }))!
  void run({ tab: 'first' })
  vi.advanceTimersByTime(500)
  void run({ tab: 'second' })
  vi.advanceTimersByTime(500)
  expect(showLoading).not.toHaveBeenCalled()
  vi.advanceTimersByTime(500)
  expect(showLoading).toHaveBeenCalledOnce()
  vi.useRealTimers()
})

/** A request whose calls the test answers by hand, in any order. */
function byHand(options = {}) {
  const calls: { resolve(answer: unknown): void; reject(failure: Error): void }[] = []
  const load = () => new Promise<unknown>((resolve, reject) => calls.push({ resolve, reject }))
  const request = effectScope().run(() => useRequest(load, options))!
  async function end(call: number, result: unknown) {
    if (result instanceof Error) calls[call]!.reject(result)
    else calls[call]!.resolve(result)
    await new Promise((resolve) => setTimeout(resolve))
    return [request.state.value, request.data.value]
  }
  return { ...request, end }
}

const offline = new RequestError('网络请求异常')

it.each([
  [{ id: 1 }, 'ready', { id: 1 }],
  [0, 'ready', 0],
  [{ list: [] }, 'empty', { list: [] }],
  [null, 'empty', undefined],
  ['', 'empty', undefined],
  [[], 'empty', undefined],
  [{}, 'empty', undefined],
  [new SignedOut(), 'signedOut', undefined],
  [new Refusal(), 'empty', undefined],
  [offline, 'failed', undefined],
])('after the answer %o the state is %s', async (result, state, data) => {
  const request = byHand({ isEmpty: ({ list }: { list?: unknown[] }) => list?.length === 0 })
  expect(request.state.value).toBe('loading')
  expect(await request.end(0, result)).toEqual([state, data])
})

it('keeps the data when a reload fails, but not when the parameters have changed', async () => {
  const { refresh, run, end } = byHand()
  void refresh()
  void refresh()
  void refresh()
  expect(await end(1, 'second')).toEqual(['ready', 'second'])
  expect(await end(0, 'first')).toEqual(['ready', 'second'])
  expect(await end(3, offline)).toEqual(['ready', 'second'])
  void run({ tab: 'other' })
  expect(await end(2, 'third')).toEqual(['loading', 'second'])
  expect(await end(4, offline)).toEqual(['failed', 'second'])
})

it('says that there is nothing also during an unseen reload, and after one that has failed, unless the user has changed something', async () => {
  const { refresh, state, end } = byHand()
  await end(0, [])
  void loadBehindPage(refresh)
  expect(state.value).toBe('empty')
  expect(await end(1, offline)).toEqual(['empty', undefined])
  madeChanges.value++
  void loadBehindPage(refresh)
  expect(await end(2, offline)).toEqual(['failed', undefined])
})

it('loads again if the user changes something during a reload, because its answer may be older', async () => {
  const { refresh, end } = byHand()
  await end(0, 'first')
  void refresh()
  madeChanges.value++
  expect(await end(1, 'older')).toEqual(['ready', 'first'])
  expect(await end(2, 'newer')).toEqual(['ready', 'newer'])
})

it('is reactive to a row that is changed in place', async () => {
  const { data, end } = byHand()
  await end(0, [{ isTicked: false }])
  const row = () => (data.value as { isTicked: boolean }[])[0]!
  const isTicked = computed(() => row().isTicked)
  expect(isTicked.value).toBe(false)
  row().isTicked = true
  expect(isTicked.value).toBe(true)
})

it('passes a failure to `errorCallBack`, but not a refusal, of which the user has been told', async () => {
  const failures = [new Refusal(), new RequestError('库存不足')]
  const errorCallBack = vi.fn()
  const endpoint = () => Promise.reject(failures.shift())
  const { run } = effectScope().run(() => useRequest(endpoint, { auto: false, errorCallBack }))!
  await run()
  expect(errorCallBack).not.toHaveBeenCalled()
  await run()
  expect(errorCallBack).toHaveBeenCalledOnce()
})
