import { computed, onBeforeUpdate, ref } from 'vue'
import { dayText, formatToday } from '@/common/utils/dates'
import { onPageShow } from '@/platform/pages'
import { monthDay } from './monthDay'

/** The month that a calendar shows, which is the current one at first, and today's date. */
export function useMonth(props: { weekstart: number }) {
  const today = ref(formatToday())
  // The app may have been open at midnight.
  const readToday = () => (today.value = formatToday())
  onPageShow(readToday)
  onBeforeUpdate(readToday)

  const now = new Date()
  const firstDay = ref(new Date(now.getFullYear(), now.getMonth()))
  const dates = computed(() => monthDay(firstDay.value.getFullYear(), firstDay.value.getMonth() + 1, props.weekstart))

  /** Moves on by `step` months, and returns the first day of the new month. */
  function turn(step: number) {
    firstDay.value = new Date(firstDay.value.getFullYear(), firstDay.value.getMonth() + step)
    return dayText(firstDay.value)
  }

  return { today, readToday, firstDay, dates, turn }
}
