import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { createQueue } from '@/common/utils/queue'
import { showLoading, showModal } from '@/platform/dialogs'
import { loadBehindPage } from '@/platform/masked'
import { installPages } from '@/platform/pages'
import { restartApp } from '@/platform/pages/keptPages'
import { pages, type OpenPage } from '@/platform/pages/stack'
import { storage } from '@/platform/storage'
import { apiIndexDisplay, apiIndexNavList } from './indexFamily'
import { install } from './install'
import { apiOrderCreate } from './order'
import { HttpRequest, orRefused } from './request'
import { apiUserCancelOrder, apiUserMyGift } from './user'

const unmask = vi.hoisted(() => vi.fn())
vi.mock('@/platform/dialogs', () => ({
  showModal: vi.fn(async () => false),
  showLoading: vi.fn(() => unmask),
}))
vi.mock('@/platform/runtime', () => ({ systemInfo: vi.fn() }))
vi.mock('@/platform/pages/keptPages', () => ({ restartApp: vi.fn() }))

const fetched = vi.fn()
const answer = (status: number | undefined, data: unknown = null, httpStatus = 200) =>
  fetched.mockImplementation(
    async () => new Response(JSON.stringify({ status, msg: '库存不足', data }), { status: httpStatus }),
  )
const sent = () => fetched.mock.calls[0]![1] as { headers: Record<string, string>; body: string }

beforeEach(() => {
  setActivePinia(createPinia())
  install(createApp({}))
  installPages([], vi.fn())
  vi.stubGlobal('fetch', fetched.mockReset())
  vi.spyOn(console, 'info').mockImplementation(() => {})
})
afterEach(() => {
  storage.clear()
  vi.clearAllMocks()
  vi.useRealTimers()
})

it('sends the tenant, the token and the channel', async () => {
  answer(200, [])
  userStore().token = 'T1'
  globalStore().systemInfos = { know_store_auth_open: '3' }
  await apiIndexNavList()
  expect(sent().headers).toMatchObject({ authorization: 'T1', channel: 'college', platform: 'app' })
  expect(JSON.parse(sent().body)).toHaveProperty('m_id')
})

it('sends nothing if the call needs a signed-in user and there is none', async () => {
  await expect(apiUserMyGift({})).rejects.toThrow('登录异常')
  expect(fetched).not.toHaveBeenCalled()
})

it.each([
  ['no call that needs the user', () => apiUserMyGift({}), []],
  ['no reload, because visitors may see something else', () => loadBehindPage(() => apiIndexNavList()), []],
  ['other calls without the token', () => apiIndexNavList(), [undefined]],
])('after the sign-in has expired, sends %s', async (_, call, tokens) => {
  answer(200)
  pages.value = { stack: [], parked: [], motion: 'swap' }
  userStore().$patch({ token: 'T1', isExpired: true })
  await call().catch(() => {})
  expect(fetched.mock.calls.map(([, { headers }]) => headers.authorization)).toEqual(tokens)
})

it.each([
  ['a call that visitors may make', () => apiIndexNavList(), ['T1', undefined]],
  ['no call that needs the user', () => apiUserMyGift({}), ['T1']],
  ['no reload', () => loadBehindPage(() => apiIndexNavList()), ['T1']],
])('if the server refuses the token, sends %s again without it', async (_, call, tokens) => {
  answer(430)
  pages.value = { stack: [], parked: [], motion: 'swap' }
  userStore().token = 'T1'
  await call().catch(() => {})
  expect(fetched.mock.calls.map(([, { headers }]) => headers.authorization)).toEqual(tokens)
})

it.each([
  [400, 200, '库存不足'],
  [430, 200, '未登录'],
  [431, 500, '网络请求异常'],
  [undefined, 200, '网络请求异常'],
])('status %i over http %i fails with %s', async (status, httpStatus, message) => {
  answer(status, null, httpStatus)
  await expect(apiIndexNavList()).rejects.toThrow(message)
})

it.each([431, 432, 115, 110])('a refusal with status %i rejects the call', async (status) => {
  answer(status, true)
  const goOn = vi.fn()
  await expect(apiIndexNavList().then(goOn)).rejects.toThrow()
  expect(goOn).not.toHaveBeenCalled()
  await expect(orRefused(apiIndexNavList())).resolves.toBeUndefined()
  await expect(HttpRequest.create().setConfig({ auth: false }).request()).resolves.toBe(false)
})

it('resolves to false if the data of the answer is false', async () => {
  answer(200, false)
  await expect(apiIndexNavList()).resolves.toBe(false)
})

it('an answer that rejects an old token leaves the new user signed in', async () => {
  userStore().token = 'old'
  let arrive: (answer: Response) => void = () => {}
  fetched.mockImplementation(() => new Promise((resolve) => (arrive = resolve)))
  const late = apiIndexNavList().catch(() => {})
  await vi.waitFor(() => expect(fetched).toHaveBeenCalled())
  userStore().token = 'new'
  arrive(new Response('{"status":431}'))
  await late
  expect(userStore().token).toBe('new')
  expect(restartApp).not.toHaveBeenCalled()

  answer(431)
  await apiIndexNavList().catch(() => {})
  expect(userStore().isLogin).toBe(false)
  expect(restartApp).toHaveBeenCalledOnce()
})

it('shows the loading mask only if a call takes longer than its delay', async () => {
  vi.useFakeTimers()
  fetched.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve(new Response('{"status":200}')), 1500)),
  )
  const call = apiIndexNavList()
  await vi.advanceTimersByTimeAsync(999)
  expect(showLoading).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(showLoading).toHaveBeenCalledWith('加载中...')
  await vi.advanceTimersByTimeAsync(500)
  await call
  await vi.advanceTimersByTimeAsync(200)
  expect(unmask).toHaveBeenCalledOnce()
  expect(showModal).not.toHaveBeenCalled()
})

it('keeps the mask open between two slow calls', async () => {
  vi.useFakeTimers()
  fetched.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve(new Response('{"status":200}')), 1500)),
  )
  const calls = apiIndexNavList().then(() => apiIndexNavList())
  await vi.advanceTimersByTimeAsync(2900)
  expect([vi.mocked(showLoading).mock.calls.length, unmask.mock.calls.length]).toEqual([2, 1])
  const [, second] = vi.mocked(showLoading).mock.invocationCallOrder
  expect(second).toBeLessThan(unmask.mock.invocationCallOrder[0]!)
  await vi.advanceTimersByTimeAsync(300)
  await calls
  expect(unmask).toHaveBeenCalledTimes(2)
})

it.each([
  ['no network', () => fetched.mockRejectedValue(new TypeError())],
  ['a gateway error', () => answer(undefined, null, 504)],
])('tells the user to check their orders if a new order gets no answer: %s', async (_, happens) => {
  userStore().token = 'T1'
  happens()
  await expect(apiOrderCreate({} as never)).rejects.toThrow('请先查看我的订单')
  answer(400)
  await expect(apiOrderCreate({} as never)).rejects.toThrow('库存不足')
})

/** Opens a page that calls `load` each time it is shown again. */
const openPage = (load: () => unknown) =>
  (pages.value = { stack: [{ hooks: { show: [load] } } as unknown as OpenPage], parked: [], motion: 'swap' })

it('after a lost answer, loads the page once more when the network is back', async () => {
  vi.useFakeTimers()
  const load = vi.fn()
  openPage(load)
  userStore().token = 'T1'
  fetched.mockRejectedValue(new TypeError())
  await expect(apiUserCancelOrder({ order_id: 1 })).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(load).toHaveBeenCalledTimes(1)
  answer(200)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(load).toHaveBeenCalledTimes(2)
})

it.each([
  ['is lost', () => fetched.mockRejectedValue(new TypeError()), '操作可能已经成功'],
  ['is a refusal', () => answer(400), '库存不足'],
])('if the answer to a change %s, the page on top loads again, but only once', async (_, happens, message) => {
  vi.useFakeTimers()
  const cancel = () => apiUserCancelOrder({ order_id: 1 })
  // This page makes a change each time it loads. If that fails, too, it must not load again.
  const load = vi.fn(() => cancel().catch(() => {}))
  openPage(load)
  userStore().token = 'T1'
  happens()
  await expect(cancel()).rejects.toThrow(message)
  await Promise.all(load.mock.results.map(({ value }) => value))
  expect(load.mock.calls).toEqual([['return']])
})

it.each([
  ['at once', () => apiIndexNavList()],
  ['in a queue', () => createQueue()(() => apiIndexNavList())],
])('shows no mask for a request that `loadBehindPage` sends %s', async (_, load) => {
  vi.useFakeTimers()
  fetched.mockReturnValue(new Promise(() => {}))
  void loadBehindPage(load)
  await vi.advanceTimersByTimeAsync(5000)
  expect(fetched).toHaveBeenCalled()
  expect(showLoading).not.toHaveBeenCalled()
})

it('names every endpoint function after its path', async () => {
  const families = import.meta.glob<Record<string, { path?: string }>>('./*.ts', { eager: true })
  const named = (path: string) =>
    `api${path
      .split('/')
      .map((part) => part.charAt(0).toUpperCase() + part.slice(1))
      .join('')}`
  const endpoints = Object.values(families)
    .flatMap(Object.entries)
    .filter(([, value]) => value?.path)
  const misnamed = endpoints.filter(([name, { path }]) => name !== named(path!) && name !== 'apiExamGetExamLogPublic')
  expect(endpoints.length).toBeGreaterThan(270)
  expect(misnamed).toEqual([])
})

it.each([
  ['for every call of its endpoint', () => apiIndexDisplay()],
  ['for this call', () => apiIndexNavList({}, { mask: false })],
])('a slow call shows no mask if the mask is switched off %s', async (_, call) => {
  vi.useFakeTimers()
  fetched.mockReturnValue(new Promise(() => {}))
  void call()
  await vi.advanceTimersByTimeAsync(5000)
  expect(fetched).toHaveBeenCalled()
  expect(showLoading).not.toHaveBeenCalled()
})
