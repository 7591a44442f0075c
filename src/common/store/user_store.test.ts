import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiAddressList, type Address } from '@/common/api/address'
import { SignedOut } from '@/common/api/request'
import { apiUserPersonalTalentData } from '@/common/api/user'
import { ShownError } from '@/platform/errors'
import { storage, type Stored } from '@/platform/storage'
import { userStore } from './user_store'

vi.mock('@/common/api/address', () => ({ apiAddressList: vi.fn() }))
vi.mock('@/common/api/user', () => ({ apiUserPersonalTalentData: vi.fn(), apiUserBindPushClientid: vi.fn() }))
vi.mock('@/platform/runtime', () => ({ systemInfo: async () => ({}) }))

/** One entry for each request for the user's record. Call an entry to answer its request. */
let answers: ((record: object) => void)[]

beforeEach(() => {
  setActivePinia(createPinia())
  storage.clear()
  answers = []
  vi.mocked(apiUserPersonalTalentData).mockImplementation(
    () => new Promise((resolve) => answers.push(resolve as never)),
  )
})

it.each([
  ['the user has signed out', () => userStore().logout(), undefined],
  ['another user has signed in', () => userStore().setToken('B'), undefined],
  ['a later call has been answered', () => void userStore().getUserInfo(), { id: 2 }],
])('drops a record that arrives after %s', async (_, change, kept) => {
  const user = userStore()
  user.setToken('A')
  change()
  if (kept) answers[1]!(kept)
  answers[0]!({ id: 1 })
  await new Promise((resolve) => setTimeout(resolve))
  expect(user.userInfo).toEqual(kept)
})

it('waits for the record while it loads, and loads it again after a failure', async () => {
  const user = userStore()
  expect(await user.awaitUserInfo()).toBeUndefined()

  user.setToken('A')
  const needed = user.awaitUserInfo()
  answers[0]!(Promise.reject(new ShownError()))
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  answers[1]!({ id: 1 })
  expect(await needed).toEqual({ id: 1 })
})

it('forgets the record and the addresses when another user signs in', () => {
  const user = userStore()
  user.setToken('A')
  user.$patch({ userInfo: { id: 1 }, address: [{ id: 1, default: 1 }] })
  user.setToken('A')
  expect(user.userInfo).toBeDefined()
  user.setToken('B')
  expect([user.userInfo, user.getAddress]).toEqual([undefined, undefined])
})

it("keeps the address that the user has just saved, even if the server's list doesn't have it yet", async () => {
  vi.mocked(apiAddressList).mockResolvedValue([{ id: 1, default: 1 }] as Address[])
  const user = userStore()
  const saved = { id: 2, region: '云南省' } as unknown as Address
  user.chooseSavedAddress(saved)
  await vi.waitFor(() => expect(user.address).toHaveLength(1))
  expect(user.getAddress).toEqual(saved)
})

// Another window of the browser has written these values. If they don't say who is signed in, the server does.
it.each([
  ['the same user has signed in again', { store_id: 1, token: 'B', user_id: 1 }, undefined, 'renewed', false],
  ['a new sign-in is of the same user', { store_id: 1, token: 'B' }, { id: 1 }, 'renewed', false],
  ['a new sign-in is of somebody else', { store_id: 1, token: 'B' }, { id: 2 }, 'changed', true],
  ['the user has signed out', { store_id: 1 }, { id: 1 }, 'changed', true],
  ['the server has ended the sign-in', { store_id: 1 }, new SignedOut(), 'same', false],
  ['the phone has lost everything', {}, undefined, 'same', false],
] as [string, Partial<Stored>, object | undefined, string, boolean][])(
  'notices that %s',
  async (_, kept, record, change, isExpired) => {
    const user = userStore()
    user.setToken('A')
    user.rememberUser(1)
    storage.clear()
    for (const [key, value] of Object.entries(kept)) storage.set(key as 'token', value as string)
    const followed = user.followPhone()
    if (record) answers[1]!(record instanceof Error ? Promise.reject(record) : record)
    expect([await followed, user.isExpired]).toEqual([change, isExpired])
  },
)

it('leaves a newer sign-in of another window on the phone', () => {
  const user = userStore()
  user.setToken('A')
  storage.set('token', 'B')
  storage.set('user_id', 2)
  user.rememberUser(1)
  user.logout()
  expect([storage.get('token'), storage.get('user_id')]).toEqual(['B', 2])
})
