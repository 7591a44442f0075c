// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { fetchDialogs, showModal } from '../dialogs'
import { masked } from '../masked'
import { OutdatedApp } from '../errors'
import type { Route } from './route'
import {
  installPages,
  navigateBack,
  navigateTo,
  openFromAddress,
  pages,
  pressBack,
  reLaunch,
  redirectTo,
  switchTab,
  tell,
} from './stack'

const { leaveApp, restartApp, keptAddresses } = vi.hoisted(() => ({
  leaveApp: vi.fn(),
  restartApp: vi.fn(),
  keptAddresses: vi.fn<() => string[]>(),
}))
vi.mock('./addressBar', () => ({ showAddresses: vi.fn(), watchAddress: vi.fn() }))
vi.mock('./keptPages', () => ({ keptAddresses, restartApp }))
vi.mock('../runtime', () => ({ leaveApp, watchBackKey: vi.fn() }))

const route = (path: string): Route => {
  const isTabBar = path.startsWith('tab')
  const plain = { titleText: path, custom: false, enablePullDownRefresh: false, tabBarIndex: -1, isEntry: false }
  return { ...plain, path, isTabBar, isQuit: isTabBar, isEntry: path === 'entry', isDeadEnd: path === 'closed' }
}

let arrive = () => {}
const slow = new Promise<void>((resolve) => (arrive = resolve))
const names = () => pages.value.stack.map((page) => page.route.path)
const top = () => pages.value.stack.at(-1)!

installPages(['entry', 'closed', 'tab1', 'tab2', 'a', 'b', 'slow', 'outdated'].map(route), async ({ path }) => {
  if (path === 'slow') await slow
  if (path === 'outdated') throw new OutdatedApp()
  return { props: { id: Number, title: String, ids: String } }
})

beforeEach(() => reLaunch('/tab1'))

it('opens pages on top and in place of another, and goes back until one page is left', async () => {
  await navigateTo('/a')
  await navigateTo('/a?id=2')
  await redirectTo('/b')
  expect(names()).toEqual(['tab1', 'a', 'b'])
  expect(navigateBack(5)).toBe(true)
  expect(names()).toEqual(['tab1'])
  expect(navigateBack()).toBe(false)
})

it.each([
  ['an unknown path', () => navigateTo('/A')],
  ['a tab page on top', () => navigateTo('/tab2')],
  ['a tab page in place', () => redirectTo('/tab2')],
  ['a switch to a page that is no tab', () => switchTab('/a')],
])('refuses %s', async (_, open) => {
  await open()
  expect(names()).toEqual(['tab1'])
})

it('keeps a tab page alive behind another one, and closes the pages above it', async () => {
  const first = top()
  await navigateTo('/a')
  const unloaded = vi.fn()
  top().hooks.unload = [unloaded]
  await switchTab('/tab2')
  expect(unloaded).toHaveBeenCalledOnce()

  const shown = vi.fn()
  first.hooks.show = [shown]
  await switchTab('/tab1')
  expect(top()).toBe(first)
  expect(shown).toHaveBeenCalledWith('return')
  await reLaunch('/a')
  expect(pages.value.parked).toEqual([])
})

it('opens only the latest page if an earlier one is still loading', async () => {
  const opening = navigateTo('/slow')
  await navigateTo('/b')
  arrive()
  await opening
  expect(names()).toEqual(['tab1', 'b'])
})

function reload(addresses: string[]) {
  keptAddresses.mockReturnValue(addresses)
  return openFromAddress('entry', Promise.resolve())
}

it.each([
  [
    ['/tab1', '/a?id=2', '/b'],
    ['tab1', 'a', 'b'],
  ],
  [
    ['/tab1', '/gone', '/b'],
    ['tab1', 'b'],
  ],
  [
    ['/closed', '/b'],
    ['entry', 'b'],
  ],
  [['/tab1', '/closed'], ['entry']],
  [[], ['entry']],
])('after a reload of %j, the open pages are %j', async (addresses, open) => {
  await reload(addresses)
  expect(names()).toEqual(open)
})

it('loads a page that was open before a reload when the user goes back to it, or to its tab', async () => {
  await reload(['/tab1', '/a?id=2', '/b'])
  expect(navigateBack()).toBe(true)
  expect(navigateBack()).toBe(true)
  await vi.waitFor(() => expect(names()).toEqual(['tab1', 'a']))
  expect(top()).toMatchObject({ props: { id: 2 }, component: {} })
  await switchTab('/tab2')
  await switchTab('/tab1')
  expect(top()).toMatchObject({ url: '/tab1', component: {} })
})

it.each([
  ['on top', () => navigateTo('/outdated'), ['/tab1', '/a', '/outdated']],
  ['in place of another', () => redirectTo('/outdated'), ['/tab1', '/outdated']],
  ['alone', () => reLaunch('/outdated'), ['/outdated']],
])(
  'if a newer build has replaced a page that opens %s, the app restarts with the right pages',
  async (_, open, left) => {
    await navigateTo('/a')
    await open().catch(() => {})
    expect(restartApp).toHaveBeenLastCalledWith(left)
  },
)

it('tells the old page that it closes before it creates the new one', async () => {
  const events: string[] = []
  top().hooks.unload = [() => events.push('unload of the old, new page there: ' + names().includes('b'))]
  await reLaunch('/b')
  expect(events).toEqual(['unload of the old, new page there: false'])
})

it('passes the query to the page in the declared types, unescaped once', async () => {
  await navigateTo('/a?id=12&title=%E5%AF%BC%E6%B8%B8%26%3D100%2525%&ids=1%2C2&other=x')
  expect(top().props).toEqual({ id: 12, title: '导游&=100%25%', ids: '1,2' })
})

it('lets a page handle the back key, and leaves the app from a tab page', async () => {
  await navigateTo('/a')
  top().hooks.backKey = [() => true]
  pressBack()
  expect(names()).toEqual(['tab1', 'a'])
  top().hooks.backKey = []
  pressBack()
  expect(leaveApp).not.toHaveBeenCalled()
  pressBack()
  expect(leaveApp).toHaveBeenCalledOnce()
})

it('keeps a page open until the user has answered its modal', async () => {
  await fetchDialogs()
  await navigateTo('/a')
  const answer = showModal({ content: '删除？' })
  pressBack()
  expect(names()).toEqual(['tab1', 'a'])
  await vi.waitFor(() => document.querySelector<HTMLElement>('.van-dialog__confirm')!.click())
  await answer
  pressBack()
  expect(names()).toEqual(['tab1'])
})

it('takes the loading mask away when the user leaves its page', async () => {
  await fetchDialogs()
  await navigateTo('/a')
  const isMasked = () => document.body.classList.contains('van-toast--unclickable')
  void masked(new Promise(() => {}), { delay: 0 })
  await vi.waitFor(() => expect(isMasked()).toBe(true))
  pressBack()
  await vi.waitFor(() => expect(isMasked()).toBe(false))
})

it('calls the other hooks when one fails', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const second = vi.fn()
  top().hooks.show = [() => JSON.parse('{'), second]
  tell(top(), 'show', 'foreground')
  expect(second).toHaveBeenCalledWith('foreground')
  expect(log).toHaveBeenCalled()
})
