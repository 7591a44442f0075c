/*
 * Sends each link through both openers, because they read the code from different fields and treat
 * some codes differently. Code 13, for example, opens nothing from a picture but a product from
 * the shop row. The page functions are replaced by recorders that note which function was called
 * and the last part of its URL.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import type { TemplateLink } from '@/common/api/pageTemplate'
import { studyTab } from '@/routes'
import { openEntry, openShopRow } from './links'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', () => {
  const record = (name: string) => (url: string) => void opened.push(`${name} ${url.replace(/.*\//, '')}`)
  // Runs the action at once, as if the page were still on top.
  const currentPage = () => ({ ifOnTop: (action: () => unknown) => action() })
  return { navigateTo: record('navigateTo'), reLaunch: record('reLaunch'), switchTab: record('switchTab'), currentPage }
})

/**
 * The default parameter reaches the exam list as product_type=11 from a picture, but isn't passed
 * on from the shop row.
 */
const page = (path_url: string, target?: string) => ({ pageInfo: { path_url, target, default_param: 11 } })
const exams = page('/pages/otherPackage/examListPage/examListPage')
const course = 'navigateTo ShopDetailPage?id=5'
const category = 'navigateTo courseListPage?sub_cate_id=5&product_type=3'

it.each<[code: number | string | undefined, link: TemplateLink, entry?: string, row?: string]>([
  [undefined, {}],
  ['0', {}],
  [13, {}, undefined, course],
  [9, {}, 'navigateTo InformationDetailPage?id=5&title=news', course],
  [3, {}, course, course],
  ['11', {}, category, category],
  [12, exams, 'navigateTo examListPage?product_type=11', 'navigateTo examListPage'],
  [12, page(studyTab, 'reLaunch'), 'reLaunch StudyCenterPage', 'reLaunch StudyCenterPage'],
  [12, page(studyTab, 'openWindow')],
  [12, { ...page(studyTab), page_param: 502 }, 'reLaunch StudyCenterPage', 'reLaunch StudyCenterPage'],
  [12, {}],
])('code %s with %j opens %s from a picture and %s from the shop row', async (code, own, entry, row) => {
  setActivePinia(createPinia())
  // The case's own fields come last, so they can override these defaults.
  const link = { text_id: 5, textval: 'news', product_type: 3, ...own }

  await openEntry({ ...link, linktype: code })
  // Gives undefined if nothing was opened, and clears the record before the shop row is tried.
  expect(opened.pop()).toBe(entry)
  await openShopRow({ ...link, type: code })
  expect(opened.pop()).toBe(row)
})
