import { ref } from 'vue'
import { apiIndexSetting, type TextSetting } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { showModal } from '@/platform/dialogs'

/** What a buyer has to agree to before he pays. Once ticked it stays so for as long as the page lives. */
export function useAgreement(field: TextSetting, reminder: string) {
  const isAgreed = ref(false)
  const isReading = ref(false)
  const text = useRequest(() => apiIndexSetting({ field }, { mask: false }), { auto: false })

  function read() {
    isReading.value = true
    void text.refresh()
  }

  /** Reminds who hasn't ticked it; his answer ticks it. */
  async function confirm() {
    if (!isAgreed.value) await showModal({ content: reminder })
    isAgreed.value = true
  }

  return { isAgreed, isReading, text, read, confirm }
}
