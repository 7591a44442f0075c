/*
 * Checks that a load which overlaps the daily sign-in can't start a second one. The test holds
 * back the answers of the server and releases them one by one, so it decides which arrives first.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { apiIntegralCenterIndex, apiIntegralCenterSign, type IntegralCenterInfo } from '@/common/api/IntegralCenter'
import { userStore } from '@/common/store/user_store'
import { usePointsCentre } from './usePointsCentre'

vi.mock('@/common/api/IntegralCenter')
vi.mock('@/platform/dialogs')
vi.mock('@/platform/pages', () => ({
  onPageHide: () => {},
  // Keeps the hook, so that the test can show the page whenever it wants.
  onPageShow: (hook: () => void) => (show = hook),
  // The user has opened another page.
  usePage: () => ({ ifOnTop: () => undefined }),
}))

let show: () => void
const answers: ((info: IntegralCenterInfo) => void)[] = []
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))
const info = (anto_sign: number) => ({ sign_info: { anto_sign } }) as IntegralCenterInfo

beforeEach(() => {
  setActivePinia(createPinia())
  userStore().token = 'T1'
  vi.mocked(apiIntegralCenterIndex).mockImplementation(() => new Promise((answer) => answers.push(answer)))
})

it('signs in only once, even if an answer from before the sign-in arrives late', async () => {
  const scope = effectScope()
  const { centre } = scope.run(usePointsCentre)!
  let finishSignIn!: () => void
  vi.mocked(apiIntegralCenterSign).mockReturnValue(new Promise<void>((resolve) => (finishSignIn = resolve)))
  show()
  answers[0]!(info(1))
  await flushPromises()
  // This load begins while the sign-in is still running, so it remembers a count of 0 changes.
  show()
  finishSignIn()
  await flushPromises()
  // The sign-in has raised the count to 1. This answer still asks for a sign-in, so `load` must
  // drop it and ask again, which creates `answers[2]`.
  answers[1]!(info(1))
  await flushPromises()
  answers[2]!(info(0))
  await flushPromises()
  expect(centre.data.value).toEqual(info(0))
  expect(apiIntegralCenterSign).toHaveBeenCalledOnce()
  scope.stop()
})
