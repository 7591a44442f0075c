import { computed, ref, watch } from 'vue'
import { apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { useUserInfo } from '@/common/store/useUserInfo'
import { formatToday } from '@/common/utils/dates'
import { aboveZero, listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

/** The classes that the user has today. They follow his record, which a failure may have kept away. */
export function useTodaysClasses() {
  const user = userStore()
  const record = useUserInfo()
  const timetable = useRequest(() => apiScheduleOrderTimetable({}, { mask: false }), {
    auto: false,
    transform: ({ list }) => listOf(list),
  })

  // the phone may bring the tab back the next morning, with yesterday's classes
  const day = ref(formatToday())
  onPageShow((reason) => {
    day.value = formatToday()
    // he may have signed in on a page above it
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
