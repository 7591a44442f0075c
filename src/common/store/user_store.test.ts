import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiAddressList, type Address } from '@/common/api/address'
import { apiUserPersonalTalentData } from '@/common/api/user'
import { ShownError } from '@/platform/errors'
import { userStore } from './user_store'

vi.mock('@/common/api/address', () => ({ apiAddressList: vi.fn() }))
vi.mock('@/common/api/user', () => ({ apiUserPersonalTalentData: vi.fn(), apiUserBindPushClientid: vi.fn() }))
vi.mock('@/platform/runtime', () => ({ systemInfo: async () => ({}) }))

/** One entry for each request for the user's record. Call an entry to answer its request. */
let answers: ((record: object) => void)[]

beforeEach(() => {
  setActivePinia(createPinia())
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
