import { ref, watch } from 'vue'
import { formatToday } from '@/common/utils/dates'
import { onPageShow } from '@/platform/pages'

/**
 * Today, as the server writes it. The app stays in the phone's memory overnight, so this changes when the user comes back to the page
 * on another day.
 */
export function useToday() {
  const today = ref(formatToday())
  onPageShow(() => (today.value = formatToday()))
  return today
}

/** The chosen day of a page. At first it is today. If it still is when the next day begins, the next day is chosen. */
export function useChosenDay(today = useToday()) {
  const day = ref(today.value)
  watch(
    today,
    (now, before) => {
      if (day.value === before) day.value = now
    },
    { flush: 'sync' },
  )
  return { today, day }
}
