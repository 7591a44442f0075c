// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import type { NavEntry } from '@/common/api/indexFamily'
import { globalStore } from '@/common/store/global_store'
import { openLink } from '@/common/utils/openLink'
import { pageKey } from '@/platform/pages/hooks'
import type { OpenPage } from '@/platform/pages/stack'
import tabBar from './tabBar.vue'

vi.mock('@/common/utils/openLink')

const shop = '/pages/mainPackage/ShopCenterPage/ShopCenterPage'
const custom = '/pages/mainPackage/NewHomePage/NewCustomPage'
const courses = '/pages/shopPackage/courseListPage/courseListPage'

const entry = (name: string, path_url: string, id: number | string): NavEntry => {
  const look = { selected_color: '', not_selected_color: '', selected_icon1: '', not_selected_icon1: '' }
  return { ...look, name, page: { path_url, id } }
}

/** Creates the tab bar of the page with this path. */
const barOf = (path: string, page_id: number) =>
  createApp(() => h(tabBar, { page_id })).provide(pageKey, { url: path } as OpenPage)

it.each([
  { path: shop, page_id: 2, current: ['商城'], led: ['商城', '春季', '秋季', '课程'] },
  { path: custom, page_id: 31, current: ['春季'], led: ['商城', '课程'] },
  { path: courses, page_id: 5, current: [], led: ['商城', '春季', '秋季'] },
])('on $path, $current is marked as current, and taps on $led open a page', async ({ path, page_id, current, led }) => {
  vi.mocked(openLink).mockClear()
  setActivePinia(createPinia())
  globalStore().tabNavlist = [
    entry('商城', shop, 2),
    entry('春季', custom, '31'),
    entry('秋季', custom, 32),
    entry('课程', courses, 40),
    { ...entry('没有', '', 0), page: undefined },
  ]
  const element = document.createElement('div')
  const app = barOf(path, page_id)
  app.mount(element)
  await nextTick()

  const marked = [...element.querySelectorAll('[aria-current]')].map((button) => button.textContent)
  expect(marked).toEqual(current)
  for (const button of element.querySelectorAll('button')) button.click()
  expect(vi.mocked(openLink).mock.calls.map(([link]) => link.name)).toEqual(led)
  app.unmount()
})

it("colours another tab's icons in its first frame, once their pictures have been loaded", async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const look = { selected_color: 'red', not_selected_color: 'grey' }
  globalStore().tabNavlist = [
    { ...entry('商城', shop, 2), ...look, selected_icon1: 'shop_on.png', not_selected_icon1: 'shop.png' },
    { ...entry('课程', courses, 40), ...look, selected_icon1: 'course_on.png', not_selected_icon1: 'course.png' },
  ]
  const open = (path: string, page_id: number) => {
    const element = document.createElement('div')
    barOf(path, page_id).mount(element)
    return element
  }
  const colours = (bar: Element) =>
    [...bar.querySelectorAll('img')].map(({ parentElement }) => parentElement!.style.background)

  const first = open(shop, 2)
  await vi.advanceTimersByTimeAsync(150)
  expect(new Set(colours(first))).toEqual(new Set(['#ffffff']))
  for (const picture of first.querySelectorAll('img')) picture.dispatchEvent(new Event('load'))
  expect(new Set(colours(open(courses, 40)))).toEqual(new Set(['grey', 'red']))
  vi.useRealTimers()
})
