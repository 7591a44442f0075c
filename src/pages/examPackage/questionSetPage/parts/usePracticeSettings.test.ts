import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { apiUserUserSetting } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { usePracticeSettings } from './usePracticeSettings'

vi.mock('@/common/api/user')

it('loads the settings of the signed-in user, and creates a record for a user who has none', async () => {
  setActivePinia(createPinia())
  const user = userStore()
  const records: Record<string, object> = { regular: { wrongNum: 40 } }
  vi.mocked(apiUserUserSetting).mockImplementation(async (sent) => {
    if (sent.set_type === 'set') records[user.token!] = sent.setting
    return records[user.token!] ?? {}
  })

  const { settings, change } = usePracticeSettings()
  await new Promise((resolve) => setTimeout(resolve))
  expect(apiUserUserSetting, 'no request while signed out').not.toHaveBeenCalled()

  user.$patch({ token: 'regular', visit: Symbol() })
  await expect.poll(() => settings.value.wrongNum).toBe(40)

  user.logout()
  user.$patch({ token: 'newcomer', visit: Symbol() })
  await expect.poll(() => records.newcomer).toMatchObject({ wrongNum: 10, practicemode: 2 })
  expect(records.regular).toEqual({ wrongNum: 40 })

  await change({ wrongNum: 20 })
  user.logout()
  expect(settings.value.wrongNum).toBe(10)
})
