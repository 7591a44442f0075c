import { computed } from 'vue'
import { apiIndexNotice } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

/** The questions and answers for buyers that the tenant has written. `<Notice>` shows them. Undefined while they load. */
export function useNotes(on: 'goods' | 'courses', { atEveryShow = false } = {}) {
  const { data, state, run } = useRequest(() => apiIndexNotice({}, { mask: false }), { auto: !atEveryShow })
  if (atEveryShow) onPageShow(() => run())
  return computed(() => (state.value === 'loading' ? undefined : listOf(data.value?.[on === 'goods' ? 0 : 1])))
}
