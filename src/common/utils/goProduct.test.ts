import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import { ProductType } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { installPages, navigateBack, navigateTo, reLaunch } from '@/platform/pages'
import { topPage } from '@/platform/pages/stack'
import { homeTab, routes, studyTab } from '@/routes'
import { goProduct } from './goProduct'

vi.mock('@/common/api/question')
vi.mock('@/platform/pages/addressBar')

const list = '/pages/userPackage/MyCollectListPage/MyCollectListPage'
const slow = '/pages/userPackage/MyGiftPage/MyGiftPage'
const broken = '/pages/userPackage/MyCertsPage/MyCertsPage'

installPages(routes, async ({ path }) => {
  if (`/${path}` === broken) throw new Error('no network')
  return `/${path}` === slow ? new Promise(() => {}) : {}
})

beforeEach(async () => {
  setActivePinia(createPinia())
  userStore().token = 'T1'
  await reLaunch(homeTab)
  await navigateTo(list)
})

it.each([
  ['waits', () => {}, studyTab],
  ['goes back', () => navigateBack(), homeTab],
  ['opens a page whose code is still loading', () => void navigateTo(slow), list],
  ['opens a page that fails to load', () => navigateTo(broken).catch(() => {}), studyTab],
])('joins a bank once for a double tap, and then shows the right page to a user who %s', async (_, meanwhile, top) => {
  let answer = () => {}
  const join = vi.mocked(apiQuestionJoinQuestionLastID).mockReset()
  join.mockReturnValue(new Promise((resolve) => (answer = () => resolve(true))))

  const taps = [goProduct(5, ProductType.questionBank), goProduct(5, ProductType.questionBank)]
  await meanwhile()
  answer()
  await Promise.all(taps)
  expect(join).toHaveBeenCalledOnce()
  expect(topPage()!.url).toBe(top)
})
