import { computed } from 'vue'
import { apiIndexNotice } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'

/** The tenant's answers to what buyers ask, for `<Notice>`. */
export function useNotes(on: 'goods' | 'courses') {
  const { data } = useRequest(() => apiIndexNotice({}, { mask: false }))
  return computed(() => listOf(data.value?.[on === 'goods' ? 0 : 1]))
}
