import { computed, ref, watch } from 'vue'
import { apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { useUserInfo } from '@/common/store/useUserInfo'
import { formatToday } from '@/common/utils/dates'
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

  // The user may come back to the tab the next day. It must not show yesterday's classes then.
  const day = ref(formatToday())
  onPageShow((reason) => {
    day.value = formatToday()
    // The user may have signed in to a class on another page.
    if (reason === 'return' && timetable.data.value) void timetable.refresh()
  })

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
