import { computed, ref } from 'vue'
import { useChosenDay } from '@/common/hooks/useToday'
import { dayText, formatToday } from '@/common/utils/dates'
import { monthDay } from './monthDay'

/** The month that a calendar shows, which is the current one at first, today's date, and the chosen day. */
export function useMonth(props: { weekstart: number }) {
  const { today, day } = useChosenDay()
  /** Call this when the user taps a day: the page may have been open at midnight. */
  const readToday = () => (today.value = formatToday())

  const now = new Date()
  const firstDay = ref(new Date(now.getFullYear(), now.getMonth()))
  const dates = computed(() => monthDay(firstDay.value.getFullYear(), firstDay.value.getMonth() + 1, props.weekstart))

  /** Moves on by `step` months, and returns the first day of the new month. */
  function turn(step: number) {
    firstDay.value = new Date(firstDay.value.getFullYear(), firstDay.value.getMonth() + step)
    return dayText(firstDay.value)
  }

  return { today, readToday, day, firstDay, dates, turn }
}
