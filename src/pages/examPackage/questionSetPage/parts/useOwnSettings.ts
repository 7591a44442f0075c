import { computed, watch } from 'vue'
import { practiceSettings, type Settings } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'

/** The settings of whoever is signed in at the moment. Nobody waits for the server: a change shows at once. */
export function useOwnSettings() {
  const user = userStore()
  const service = computed(practiceSettings)

  async function loadOrCreate() {
    if (!user.isLogin) return
    const { load, save } = service.value
    const hasRecord = await load({ mask: false })
    if (!hasRecord) await save()
  }

  watch(service, () => unseen(loadOrCreate()), { immediate: true })

  return {
    settings: computed(() => service.value.settings.value),
    change: (fields: Partial<Settings>) => unseen(service.value.save(fields)),
  }
}
