import { computed, ref, type Ref } from 'vue'
import { useDraft } from '@/common/hooks/useDraft'

/**
 * The remark that the user types for an order. The phone keeps it until the order is sent. `contents` names what the user orders,
 * so that the remark doesn't appear in an order of something else.
 */
export function useRemark(contents: string, isOrdered: Readonly<Ref<boolean>>) {
  const remark = ref('')
  const unsent = computed({
    get: () => (isOrdered.value ? undefined : remark.value || undefined),
    set: (text) => (remark.value = text ?? ''),
  })
  useDraft(`order ${contents}`, unsent)
  return remark
}
