// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { blocks } from '../blocks'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', () => {
  const open = (url: string) => void opened.push(url.replace(/.*\//, ''))
  return { navigateTo: open, switchTab: open }
})

// Compile the components now. Otherwise this would take up most of the first test's time.
import.meta.glob('./customHome*.vue', { eager: true })

const item = { id: 7, name: '教材', product_type: 1 }

async function draw(key: string, settings?: object) {
  const { code, props } = blocks.get(key)!
  const style = { name: '推荐', commoditylisttype: 0, commodityType: 3, imageList: [item], ...settings }
  const place = document.createElement('div')
  createApp((await code()).default, { ...props(style) })
    .use(createPinia())
    .mount(place)
  return place
}

it.each([
  ['listswitching4', 'QuestionListPage?id=0&title=%E9%A2%98%E5%BA%93', 'GoodsDetailPage?id=7'],
  ['listswitching6', 'courseListPage?product_type=7', 'GoodsDetailPage?id=7'],
  ['listswitching2', 'ShopCenterPage', 'GoodsDetailPage?id=7'],
  ['listswitching19', 'trainCampListPage', 'TrainingCampPage?id=7'],
  ['listswitching9', 'CouponGoodsPage', 'CouponDetailPage?id=7'],
  ['assessswitching', 'assessListPage', 'assessDetailPage?id=7'],
  ['listswitchexchange', 'MyExchangeIntergal', 'H5LoginPage'],
])('signed out, the heading of %s opens %s and its card %s', async (key, ...pages) => {
  for (const button of (await draw(key)).querySelectorAll('button')) button.click()
  expect(opened.splice(0)).toEqual(pages)
})

it.each([
  ['listswitching', { imageList: null }, '推荐 查看更多'],
  ['listswitching', { commoditylisttype: 1 }, ''],
  ['listswitching19', { commodityType: 1 }, '推荐 查看更多'],
  ['listswitchexchange', { imageList: [] }, ''],
  ['listswitching9', { imageList: [] }, ''],
  ['listswitching9', { commoditylisttype: 1 }, ''],
])('%s with %j shows only "%s"', async (key, settings, text) => {
  expect((await draw(key, settings)).textContent.trim()).toBe(text)
})

it('shows only the products of the chosen tab', async () => {
  const commoditylisttypetab = ['笔试', '面试'].map((text) => ({ text, imageList: [{ ...item, name: `${text}教材` }] }))
  const widget = await draw('listswitching2', { commoditylisttype: 1, commoditylisttypetab })
  const names = () => [...widget.querySelectorAll('article button')].map((name) => name.textContent.trim())

  expect(names()).toEqual(['笔试教材'])
  widget.querySelectorAll<HTMLElement>('[role=tab]')[1]!.click()
  await nextTick()
  expect(names()).toEqual(['面试教材'])
})
