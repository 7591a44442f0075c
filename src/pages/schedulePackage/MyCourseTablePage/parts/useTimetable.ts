import { computed, reactive, ref } from 'vue'
import type { Paging } from '@/common/api/records'
import { apiScheduleOrderGetMonthCalendar, apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { formatMonthLabel, formatToday } from '@/common/utils/dates'
import { listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'

interface Choice {
  /** The first day of the strip. */
  from: string
  /** The position of the chosen day in the strip. */
  place: number
}

/** Loads the classes that the learner has booked for a day. `list.lastAnswer` says which day the rows belong to. */
export function useTimetable() {
  const choice = reactive<Choice>({ from: formatToday(), place: 0 })
  const month = ref(formatMonthLabel())

  const isCurrent = ({ from, place }: Choice) => from === choice.from && place === choice.place

  async function loadStrip() {
    const { from } = choice
    return { from, days: listOf(await apiScheduleOrderGetMonthCalendar({ date: from, day_number: '30' })) }
  }

  async function loadPage(
    { from, place, ...paging }: Paging & Choice,
    { days }: Awaited<ReturnType<typeof loadStrip>>,
  ) {
    const date = days[place]?.full_date
    if (!date) return
    const answer = await apiScheduleOrderTimetable({ date, ...paging })
    return { from, place, date, rows: listOf(answer?.list) }
  }

  const list = usePagedList(loadPage, {
    prepare: loadStrip,
    keepRows: true,
    fields: () => ({ ...choice }),
    transform: ({ rows }) => rows,
    onError: (content) => showModal({ content }),
  })

  /** Empty until the strip for the chosen first day has loaded: a tap on one of the old days would choose another day. */
  const days = computed(() => {
    const strip = list.prepared.value
    return strip?.from === choice.from ? strip.days : []
  })

  function choose(place: number) {
    choice.place = place
    month.value = formatMonthLabel(days.value[place]?.full_date)
    return list.retry()
  }

  /** Makes the strip start with another day. This is intended: `place` stays, so a later day than `from` may be chosen. */
  function beginWith(from: string) {
    choice.from = from
    month.value = formatMonthLabel(from)
    return list.retry()
  }

  const marks = useRequest(apiScheduleOrderGetMonthCalendar, { auto: false })

  /** Loads the days of a month for the calendar. Without `firstDay`, loads the current month, and the strip starts with today. */
  async function showMonth(firstDay?: string) {
    if (firstDay) return marks.run({ date: firstDay, day_number: '30' })
    const today = formatToday()
    await Promise.all([marks.run({ date: today }), choice.from !== today && beginWith(today)])
  }

  /** The rows still belong to an earlier choice. */
  const isOutdated = computed(() => !!list.lastAnswer.value && !isCurrent(list.lastAnswer.value))
  const isLoaded = computed(() => !isOutdated.value && ['ready', 'empty'].includes(list.state.value))

  return {
    choice,
    days,
    month,
    list,
    isOutdated,
    /** The classes of the chosen day. Undefined until they have loaded. */
    classes: computed(() => (isLoaded.value ? list.list.value : undefined)),
    choose,
    beginWith,
    /** Undefined until the month has loaded. */
    monthDays: computed(() => (marks.state.value === 'ready' ? marks.data.value : undefined)),
    showMonth,
  }
}
