import { computed, reactive, ref, shallowRef } from 'vue'
import type { Paging } from '@/common/api/records'
import type { ScheduleCalendarDay } from '@/common/api/ScheduleCourse'
import { apiScheduleOrderGetMonthCalendar, apiScheduleOrderTimetable } from '@/common/api/ScheduleOrder'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { formatMonthLabel, formatToday } from '@/common/utils/dates'
import { listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { laterRequests } from '@/platform/masked'

interface Choice {
  /** The first day of the strip. */
  from: string
  /** Where in it the chosen day stands. */
  place: number
}

/** The classes that the learner has booked, day by day. `list.lastAnswer` says of which day the rows are. */
export function useTimetable() {
  const choice = reactive<Choice>({ from: formatToday(), place: 0 })
  const days = shallowRef<ScheduleCalendarDay[]>([])
  const month = ref(formatMonthLabel())

  const isPresent = ({ from, place }: Choice) => from === choice.from && place === choice.place

  /** Before the strip of days has loaded, the user isn't told that the classes couldn't be loaded. */
  let isStripThere = false

  async function ask({ from, place, ...paging }: Paging & Choice) {
    isStripThere = false
    const goOn = laterRequests()
    const strip = listOf(await apiScheduleOrderGetMonthCalendar({ date: from, day_number: '30' }))
    if (!isPresent({ from, place })) return
    days.value = strip
    const date = strip[place]?.full_date
    if (!date) return
    isStripThere = true
    const answer = await goOn(() => apiScheduleOrderTimetable({ date, ...paging }))
    return { from, place, date, rows: listOf(answer?.list) }
  }

  const list = usePagedList(ask, {
    keepRows: true,
    fields: () => ({ ...choice }),
    transform: ({ rows }) => rows,
    onError: (content) => isStripThere && showModal({ content }),
  })

  function choose(place: number) {
    choice.place = place
    month.value = formatMonthLabel(days.value[place]?.full_date)
    return list.retry()
  }

  /** Lets the strip begin with another day. The chosen one is that in the same place. */
  function beginWith(from: string) {
    choice.from = from
    // a tile of the old strip would stand for another day
    days.value = []
    month.value = formatMonthLabel(from)
    return list.retry()
  }

  const marks = useRequest(apiScheduleOrderGetMonthCalendar, { auto: false })

  /** Loads what the days of a month hold. The present one is where the calendar opens, and the strip with it. */
  async function showMonth(firstDay?: string) {
    if (firstDay) return marks.run({ date: firstDay, day_number: '30' })
    const today = formatToday()
    await Promise.all([marks.run({ date: today }), choice.from !== today && beginWith(today)])
  }

  /** The rows are those of an earlier choice. */
  const isOutdated = computed(() => !!list.lastAnswer.value && !isPresent(list.lastAnswer.value))
  const isKnown = computed(() => !isOutdated.value && ['ready', 'empty'].includes(list.state.value))

  return {
    choice,
    days,
    month,
    list,
    isOutdated,
    /** Those of the chosen day, as soon as they are there. */
    classes: computed(() => (isKnown.value ? list.list.value : undefined)),
    choose,
    beginWith,
    /** Nothing until it is known. */
    monthDays: computed(() => (marks.state.value === 'ready' ? marks.data.value : undefined)),
    showMonth,
  }
}
