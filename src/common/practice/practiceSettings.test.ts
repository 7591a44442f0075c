import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { apiUserUserSetting } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { storage } from '@/platform/storage'
import { practiceSettings } from './practiceSettings'

vi.mock('@/common/api/user')

let held: object
let failures: number

beforeEach(() => {
  setActivePinia(createPinia())
  storage.clear()
  userStore().$patch({ token: 'T1', visit: Symbol() })
  held = { practiceNum: '50', practicemode: 0, theirs: 'kept' }
  failures = 0
  vi.mocked(apiUserUserSetting).mockImplementation(async (sent) => {
    await new Promise((resolve) => setTimeout(resolve))
    if (failures-- > 0) throw new Error('no network')
    if (sent.set_type === 'set') held = sent.setting
    return held
  })
})

it('saves a change in the user’s record, even if the record couldn’t be loaded before', async () => {
  const { settings, load, save } = practiceSettings()
  failures = 1
  await expect(load()).rejects.toThrow()
  await save({ wrongNum: 30 })
  expect(held).toMatchObject({ practiceNum: '50', practicemode: 0, theirs: 'kept', wrongNum: 30 })
  expect(storage.get('Question')).toEqual(held)
  expect(settings.value).toMatchObject({ practiceNum: 50, gwrongPracticeNum: 10 })
})

it('a load doesn’t undo a change that is being saved or couldn’t be saved', async () => {
  const { settings, load, save } = practiceSettings()
  await Promise.all([load(), save({ practicemode: 1 }), save({ practicemode: 2 }), load()])
  expect([settings.value, held]).toMatchObject([{ practicemode: 2 }, { practicemode: 2 }])

  failures = 1
  await save({ practicemode: 1 }).catch(() => {})
  await load()
  expect(settings.value.practicemode).toBe(1)
})

it('saves defaults only for missing settings', async () => {
  held = { ...held, weakPracticemode: 1, weakPracticeNum: 0 }
  await practiceSettings().loadAndComplete(['practicemode', 'weakPracticemode', 'weakPracticeNum', 'mindPracticemode'])
  expect(held).toMatchObject({ practiceNum: '50', practicemode: 0, theirs: 'kept', weakPracticemode: 1 })
  expect(held).toMatchObject({ weakPracticeNum: 10, mindPracticemode: 2 })
})

it('doesn’t save one user’s change in the record of the next user', async () => {
  const saving = practiceSettings().save({ wrongNum: 30 })
  userStore().$patch({ visit: Symbol() })
  await expect(saving).rejects.toThrow()
  expect(held).not.toHaveProperty('wrongNum')
})
