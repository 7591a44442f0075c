import { computed, ref, watch, type Ref } from 'vue'
import { apiQuestionCheckDayPractice, apiQuestionDayPracticeInfoV2 } from '@/common/api/questionBank'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { useChosenDay } from '@/common/hooks/useToday'
import { formatToday } from '@/common/utils/dates'
import { isOne, unlessEmpty } from '@/common/utils/loose'
import { isWithinReach, withMakeUpMark, type PracticeDayClick } from '@/components/dayclock-calendar/makeUp'
import { onPageShow } from '@/platform/pages'
import { dailyButton } from './dailyButton'

/** The chosen day of a bank's daily practice, its month, and what the button does for that day. */
export function usePracticeDays(bank: Ref<number>) {
  /** The day that the calendar marks. It stays the same when the user taps a day that is too far from today. */
  const { today, day: markedDay } = useChosenDay()
  const day = ref(markedDay.value)
  watch(today, () => (day.value = markedDay.value), { flush: 'sync' })
  const month = computed(() => day.value.slice(0, 7))
  let hasChosen = false

  const loadedMonth = ref('')
  const record = useRequest(apiQuestionDayPracticeInfoV2, {
    auto: false,
    transform: (answer) => ({ ...answer, monthDayData: unlessEmpty(answer.monthDayData) ?? [] }),
    successCallBack: () => (loadedMonth.value = month.value),
    // If no month has loaded yet, the page closes. Otherwise it stays, and its button offers to try again.
    errorCallBack: useCloseOnFailure(() => !!loadedMonth.value),
  })

  const info = record.data
  // Yesterday's count is wrong now, even if the reload fails.
  watch(today, () => info.value && (info.value.today_practice_count = 0), { flush: 'sync' })
  const hasMonth = computed(() => !!info.value && loadedMonth.value === month.value)

  const isPermitted = ref(false)
  const check = useRequest(apiQuestionCheckDayPractice, {
    auto: false,
    successCallBack: (answer) =>
      (isPermitted.value = isOne(answer?.canPractice) && isWithinReach(day.value, today.value)),
  })

  function checkDay() {
    today.value = formatToday()
    return check.run({ id: bank.value, day: day.value })
  }

  function load() {
    const checking = checkDay()
    // An empty `month` means the server's current month.
    const sent = { id: bank.value, month: hasChosen || day.value !== today.value ? month.value : '' }
    return Promise.all([checking, record.run(sent)])
  }

  function choose({ date, type, status }: PracticeDayClick) {
    hasChosen = true
    // After midnight, a new `today` also changes the chosen day. So update it before the user's choice is stored.
    today.value = formatToday()
    day.value = date
    if (status || !type) markedDay.value = date
    return type ? checkDay() : load()
  }

  onPageShow(load)
  watch(bank, () => {
    record.clear()
    return load()
  })

  /** True if the month or the check of the day failed to load. */
  const isUnknown = computed(
    () => (record.error.value && !hasMonth.value) || (check.error.value && check.state.value !== 'ready'),
  )

  return {
    day,
    choose,
    load,
    info,
    entries: computed(() => (hasMonth.value ? withMakeUpMark(info.value!.monthDayData, markedDay.value) : null)),
    button: computed(() =>
      dailyButton({
        day: day.value,
        today: today.value,
        isSignedOut: record.state.value === 'signedOut',
        isPermitted: isUnknown.value ? undefined : isPermitted.value,
        info: info.value,
      }),
    ),
    /** The button is disabled while this is true, because its text may change. */
    isLoading: computed(() => record.loading.value || check.loading.value),
  }
}
