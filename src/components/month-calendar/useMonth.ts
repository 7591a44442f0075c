import { computed, onBeforeUpdate, ref } from 'vue'
import { dayText, formatToday } from '@/common/utils/dates'
import { onPageShow } from '@/platform/pages'
import { monthDay } from './monthDay'

/** The month that a calendar shows, the present one at first, and which day is today. */
export function useMonth(props: { weekstart: number }) {
  const today = ref(formatToday())
  // the app may have stayed open over midnight
  const readToday = () => (today.value = formatToday())
  onPageShow(readToday)
  onBeforeUpdate(readToday)

  const now = new Date()
  const firstDay = ref(new Date(now.getFullYear(), now.getMonth()))
  const dates = computed(() => monthDay(firstDay.value.getFullYear(), firstDay.value.getMonth() + 1, props.weekstart))

  /** Goes so many months on, and answers the first day there. */
  function turn(step: number) {
    firstDay.value = new Date(firstDay.value.getFullYear(), firstDay.value.getMonth() + step)
    return dayText(firstDay.value)
  }

  return { today, readToday, firstDay, dates, turn }
}
