import { computed, watch } from 'vue'
import { apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { useRequest } from '@/common/hooks/useRequest'
import { useToday } from '@/common/hooks/useToday'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { useUserInfo } from '@/common/store/useUserInfo'
import { aboveZero, listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

/** Loads the user's classes of today, after the user's record. If that record failed to load, `retry` loads it again. */
export function useTodaysClasses() {
  const user = userStore()
  const record = useUserInfo()
  const timetable = useRequest(() => apiScheduleOrderTimetable({}, { mask: false }), {
    auto: false,
    transform: ({ list }) => listOf(list),
  })

  const day = useToday()
  // The user may have signed in to a class on another page.
  onPageShow((reason) => reason === 'return' && timetable.data.value && timetable.refresh())

  onUserChange(timetable.clear)
  watch(day, timetable.clear, { flush: 'sync' })
  watch([() => user.userInfo, day], () => aboveZero(user.userInfo?.id) && timetable.run(), { immediate: true })

  const state = computed(() => {
    if (aboveZero(user.userInfo?.id)) return timetable.state.value
    return record.state.value === 'ready' ? 'empty' : record.state.value
  })
  const retry = () => (user.userInfo ? timetable.retry() : record.retry())

  return { day, data: timetable.data, state, retry }
}
