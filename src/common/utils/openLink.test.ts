import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { userStore } from '@/common/store/user_store'
import type { Link } from '@/common/api/indexFamily'
import { storage } from '@/platform/storage'
import { openLink } from './openLink'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', () => {
  const record = (name: string) => (url: string) => void opened.push(`${name} ${url}`)
  return {
    navigateTo: record('navigateTo'),
    redirectTo: record('redirectTo'),
    reLaunch: record('reLaunch'),
    switchTab: record('switchTab'),
    currentPage: () => ({ ifOnTop: (action: () => unknown) => action() }),
  }
})

beforeEach(() => {
  opened.length = 0
  storage.clear()
  storage.set('q_id', 7)
  setActivePinia(createPinia())
  userStore().userInfo = { id: 9 }
})

const home = '/pages/mainPackage/NewHomePage/NewHomePage'
const study = '/pages/mainPackage/StudyCenterPage/StudyCenterPage'
const shop = '/pages/mainPackage/ShopCenterPage/ShopCenterPage'
const members = '/pages/mainPackage/UserCenterPage/UserCenterPage'
const courses = '/pages/shopPackage/courseListPage/courseListPage'
const article = '/pages/shopPackage/InformationPage/InformationDetailPage'

it.each<
  [place: Parameters<typeof openLink>[1], url: string, link: Omit<Link, 'pageInfo'>, expected: string, bank?: number]
>([
  ['screen', home, {}, `reLaunch ${home}`],
  ['screen', '/pages/mainPackage/NewHomePage', {}, `reLaunch ${home}`],
  ['screen', study, { page_param: 12 }, `reLaunch ${study}`, 12],
  ['screen', study, { page_param: 0 }, `reLaunch ${study}`],
  ['screen', shop, { page_param: 12 }, `switchTab ${shop}`],
  ['screen', courses, { page_param: 12 }, `navigateTo ${courses}?product_type=3&shareId=9`],
  ['screen', members, { page_param: 12 }, `navigateTo ${members}?id=12&shareId=9`],

  ['popup', home, {}, `switchTab ${home}`],
  ['popup', study, { page_param: 12 }, `reLaunch ${study}`, 12],
  ['popup', study, { page_param: 0 }, `switchTab ${study}`],
  ['popup', members, { page_param: 12 }, `reLaunch ${members}`],
  ['popup', courses, { page_param: 12 }, `navigateTo ${courses}?id=12&shareId=9`],

  ['bankEntry', shop, {}, `switchTab ${shop}`],
  ['bankEntry', courses, { page_param: 12 }, `navigateTo ${courses}?product_type=3&shareId=9`],
  ['bankEntry', article, { page_param: 12, name: 'news' }, `navigateTo ${article}?id=12&name=news&shareId=9`],

  ['templateEntry', shop, {}, `switchTab ${shop}`],

  ['tabBar', study, { page_param: '12' }, `switchTab ${study}`, 12],
  ['tabBar', study, {}, `switchTab ${study}`],
  ['tabBar', courses, { page_param: 12 }, `navigateTo ${courses}?product_type=3&shareId=9`],
  ['tabBar', article, { page_param: 12 }, `reLaunch ${article}`],
])('%s to %s with %o: %s', async (place, path_url, link, expected, bank = 7) => {
  await openLink({ ...link, pageInfo: { path_url, default_param: 3 } }, place)
  expect(opened).toEqual([expected])
  expect(Number(storage.get('q_id'))).toBe(bank)
})

it.each([
  ['', [`navigateTo ${article}?id=12&shareId=9`]],
  ['redirectTo', [`redirectTo ${article}?id=12&shareId=9`]],
  ['reLaunch', [`reLaunch ${article}`]],
  ['openWindow', []],
])('a popup follows its target “%s”', (target, expected) => {
  void openLink({ page_param: 12, pageInfo: { path_url: article, target } }, 'popup')
  expect(opened).toEqual(expected)
})

it.each(['tabBar', 'popup'] as const)(
  '%s: a page that opens without parameters finds its link in the storage',
  (place) => {
    void openLink({ page_param: 31, name: '春季专场', pageInfo: { path_url: article, target: 'reLaunch' } }, place)
    expect([storage.get('custom_id'), storage.get('custom_name')]).toEqual([31, '春季专场'])
  },
)

it('a link keeps its own query', async () => {
  await openLink({ page_param: 0, pageInfo: { path_url: `${article}?id=5&from=ad` } }, 'screen')
  expect(opened).toEqual([`navigateTo ${article}?id=5&shareId=9&from=ad`])
})
