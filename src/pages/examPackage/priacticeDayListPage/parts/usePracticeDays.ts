import { computed, ref, watch, type Ref } from 'vue'
import { apiQuestionCheckDayPractice, apiQuestionDayPracticeInfoV2 } from '@/common/api/questionBank'
import { useGiveUp } from '@/common/hooks/useGiveUp'
import { useRequest } from '@/common/hooks/useRequest'
import { formatToday } from '@/common/utils/dates'
import { isOne, unlessEmpty } from '@/common/utils/loose'
import { isWithinReach, withMakeUpMark, type PracticeDayClick } from '@/components/dayclock-calendar/makeUp'
import { onPageShow } from '@/platform/pages'
import { dailyButton } from './dailyButton'

/** The month of a bank's daily practice, the day that is chosen in it, and what can be done with that day. */
export function usePracticeDays(bank: Ref<number>) {
  const today = ref(formatToday())
  const day = ref(today.value)
  /** The calendar's choice: it doesn't follow to a day that it has refused. */
  const markedDay = ref(day.value)
  const month = computed(() => day.value.slice(0, 7))
  let hasChosen = false

  const loadedMonth = ref('')
  const record = useRequest(apiQuestionDayPracticeInfoV2, {
    auto: false,
    transform: (answer) => ({ ...answer, monthDayData: unlessEmpty(answer.monthDayData) ?? [] }),
    successCallBack: () => (loadedMonth.value = month.value),
    // Only the first load closes the page. After a later one the button asks again.
    errorCallBack: useGiveUp(() => !!loadedMonth.value),
  })

  const info = record.data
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
    // after midnight the server's present month may no longer be the calendar's
    const sent = { id: bank.value, month: hasChosen || day.value !== today.value ? month.value : '' }
    return Promise.all([checking, record.run(sent)])
  }

  function choose({ date, type, status }: PracticeDayClick) {
    hasChosen = true
    day.value = date
    if (status || !type) markedDay.value = date
    return type ? checkDay() : load()
  }

  onPageShow(load)
  watch(bank, () => {
    record.clear()
    return load()
  })

  /** Whether the month or the check of the day couldn't be loaded. */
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
        isPermitted: isUnknown.value ? undefined : isPermitted.value,
        info: info.value,
      }),
    ),
    /** The button waits meanwhile: what it says may be about to change. */
    isLoading: computed(() => record.loading.value || check.loading.value),
  }
}
