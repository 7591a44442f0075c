import { computed, watch } from 'vue'
import { practiceSettings, type SettingName, type Settings } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'

/**
 * The settings of whoever is signed in at the moment; his record gets what it lacks of those that are `needed`.
 * Nobody waits for the server: a change shows at once.
 */
export function useOwnSettings(needed: SettingName[] = []) {
  const user = userStore()
  const service = computed(practiceSettings)

  watch(service, ({ loadAndComplete }) => user.isLogin && unseen(loadAndComplete(needed)), { immediate: true })

  return {
    settings: computed(() => service.value.settings.value),
    change: (fields: Partial<Settings>) => unseen(service.value.save(fields)),
  }
}
