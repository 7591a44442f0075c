import { ref } from 'vue'
import { apiIndexSetting, type TextSetting } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { showModal } from '@/platform/dialogs'

/** An agreement that the buyer must accept before they pay. It stays ticked until the page closes. */
export function useAgreement(field: TextSetting, reminder: string) {
  const isAgreed = ref(false)
  const isReading = ref(false)
  const text = useRequest(() => apiIndexSetting({ field }, { mask: false }), { auto: false })

  function read() {
    isReading.value = true
    void text.refresh()
  }

  /** Reminds the user if they haven't ticked the agreement. When they close the reminder, it is ticked. */
  async function confirm() {
    if (!isAgreed.value) await showModal({ content: reminder })
    isAgreed.value = true
  }

  return { isAgreed, isReading, text, read, confirm }
}
