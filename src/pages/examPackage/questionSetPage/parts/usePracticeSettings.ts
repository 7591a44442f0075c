import { computed, watch } from 'vue'
import { practiceSettings, type SettingName, type Settings } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

/**
 * The signed-in user's practice settings. If their record lacks a setting that is `needed`, its default is saved. A change shows
 * at once, before the server has it.
 */
export function usePracticeSettings(needed: SettingName[] = []) {
  const user = userStore()
  const service = computed(practiceSettings)

  // The token also changes when the same user signs in again. Until then, the server may have sent a visitor's settings.
  watch([service, () => user.token], ([{ loadAndComplete }]) => user.isLogin && unseen(loadAndComplete(needed)), {
    immediate: true,
  })

  onPageShow(() => service.value.readAgain())

  return {
    settings: computed(() => service.value.settings.value),
    change: (fields: Partial<Settings>) => unseen(service.value.save(fields)),
  }
}
