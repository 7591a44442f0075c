import { computed, reactive, watch } from 'vue'
import type { Paging } from '@/common/api/records'
import { apiScheduleOrderGetMonthCalendar, apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { keepUpWithToday, type StripChoice } from '@/common/booking/stripChoice'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { useToday } from '@/common/hooks/useToday'
import { formatMonthLabel } from '@/common/utils/dates'
import { isOne, listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'

/** Loads the classes that the learner has booked for a day. `list.lastAnswer` says which day the rows belong to. */
export function useTimetable() {
  const today = useToday()
  const choice = reactive<StripChoice>({ from: today.value, place: 0 })
  let hasChosen = false

  const isCurrent = ({ from, place }: StripChoice) => from === choice.from && place === choice.place

  async function loadStrip() {
    const { from } = choice
    const days = listOf(await apiScheduleOrderGetMonthCalendar({ date: from, day_number: '30' }))
    // Until the learner chooses a day, it is the server's today. The phone may have another date.
    if (!hasChosen)
      choice.place = Math.max(
        0,
        days.findIndex(({ is_today }) => isOne(is_today)),
      )
    return { from, place: choice.place, days }
  }

  async function loadPage(paging: Paging & StripChoice, { from, place, days }: Awaited<ReturnType<typeof loadStrip>>) {
    const date = days[place]?.full_date
    if (!date) return
    const { page, limit } = paging
    const answer = await apiScheduleOrderTimetable({ date, page, limit })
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

  /** The month of the chosen day. Until the strip has loaded, it is the month of the strip's first day. */
  const month = computed(() => formatMonthLabel(days.value[choice.place]?.full_date ?? choice.from))

  function choose(place: number) {
    hasChosen = true
    choice.place = place
    return list.retry()
  }

  /** Makes the strip start with another day. This is intended: `place` stays, so a later day than `from` may be chosen. */
  function beginWith(from: string) {
    hasChosen = true
    choice.from = from
    return list.retry()
  }

  watch(today, (now) => {
    Object.assign(choice, keepUpWithToday(choice, now, days.value))
    return list.retry()
  })

  const marks = useRequest(apiScheduleOrderGetMonthCalendar, { auto: false })

  /** Loads the days of a month for the calendar. Without `firstDay`, loads the current month, and the strip starts with today. */
  async function showMonth(firstDay?: string) {
    if (firstDay) return marks.run({ date: firstDay, day_number: '30' })
    await Promise.all([marks.run({ date: today.value }), choice.from !== today.value && beginWith(today.value)])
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
