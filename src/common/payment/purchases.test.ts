// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { apiUserPersonalTalentData } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { storage } from '@/platform/storage'
import { purchases } from './purchases'

vi.mock('@/common/api/user')

it('keeps a purchase for its buyer, even if the user’s record has failed to load before', async () => {
  setActivePinia(createPinia())
  vi.mocked(apiUserPersonalTalentData).mockRejectedValueOnce(new Error('offline'))
  userStore().setToken('A')
  await vi.waitUntil(() => userStore().recordState === 'failed')
  vi.mocked(apiUserPersonalTalentData).mockResolvedValue({ id: 7 } as never)
  purchases.begin('topUp', {})
  await vi.waitFor(() => expect(storage.get('payments')).toMatchObject([{ buyer: 7 }]))
})

it('finds a purchase after a reload, which drops its undefined fields', () => {
  setActivePinia(createPinia())
  purchases.begin('schoolOrder', { class: 1902 })
  expect(purchases.find('schoolOrder', { class: 1902, date: undefined })).toBeDefined()
})

it('leaves on the phone what another window of the browser has learnt since', () => {
  setActivePinia(createPinia())
  const purchase = purchases.begin('topUp', {})
  purchases.enter(purchase, 'failed')
  const paid = { ...purchase, state: 'paid', since: purchase.since + 1 }
  storage.set('payments', [paid])
  purchases.forget(purchase)
  purchases.restore()
  expect(purchases.find('topUp', {})).toEqual(paid)
})
