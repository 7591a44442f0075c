import { computed, reactive, ref, shallowRef } from 'vue'
import type { Loose, Paging } from '@/common/api/records'
import {
  apiScheduleCourseGetMonthCalendar,
  apiScheduleCourseList,
  ClassType,
  type ScheduleCalendarDay,
} from '@/common/api/ScheduleCourse'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { useNewest } from '@/common/hooks/useNewest'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { formatToday } from '@/common/utils/dates'
import { listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'
import { useCampus } from '../useCampus'

export interface ClassFilter {
  teacher_id: Loose
  course_id: Loose
}

/**
 * The class times of the chosen campus, for one kind of class and one day. Course packs have no day. `list.lastAnswer` says to
 * which kind, day and campus the rows belong. Use these to draw and open a row, because the user may have changed `choice` since
 * then.
 */
export function useAppointments(kind: number, filter: ClassFilter) {
  const campus = useCampus({ changed: load })
  const choice = reactive({
    kind,
    /** The first day of the strip. `place` is the index of the chosen day in it. */
    from: formatToday(),
    place: 0,
    keyword: '',
  })
  const days = shallowRef<ScheduleCalendarDay[]>([])

  const choiceKey = computed(() => JSON.stringify({ ...choice, campus: campus.campus.value?.id }))
  /** The rows belong to an earlier choice. */
  const isOutdated = computed(() => list.lastAnswer.value?.choiceKey !== choiceKey.value)

  const newest = useNewest()

  /** Whether the strip of days has loaded. Before that, the user isn't told that the class times have failed. */
  let isStripThere = false

  async function ask(paging: Paging) {
    const isNewest = newest()
    isStripThere = false
    const goOn = laterRequests()
    await campus.load()
    const shop_id = campus.campus.value?.id
    if (!isNewest() || !shop_id) return
    const { kind: class_type, from, place, keyword } = choice
    const key = choiceKey.value

    const strip = await goOn(() =>
      apiScheduleCourseGetMonthCalendar({ class_type, shop_id, day_number: 9, date: from }),
    )
    if (!isNewest()) return
    days.value = listOf(strip)
    const date = class_type === ClassType.pack ? '' : days.value[place]?.full_date
    if (date === undefined) return

    const key_word = keyword || undefined
    const asked = { class_type, date, shop_id }
    isStripThere = true
    const rows = await goOn(() => apiScheduleCourseList({ ...asked, ...filter, ...paging, key_word }))
    return { ...asked, choiceKey: key, rows }
  }

  const list = usePagedList(ask, {
    auto: false,
    transform: ({ rows }) => rows,
    onError: (content) => isStripThere && showModal({ content }),
    completeCallBack() {
      if (list.error.value && isOutdated.value) list.list.value = []
    },
  })

  /** If the app stays open past midnight, lets the strip begin with the new day. The chosen day stays, unless it is over. */
  function keepUpWithToday() {
    const today = formatToday()
    if (choice.from >= today) return
    const passed = days.value.filter(({ full_date }) => full_date < today).length
    days.value = days.value.slice(passed)
    Object.assign(choice, { from: today, place: Math.max(0, choice.place - passed) })
  }

  function load() {
    keepUpWithToday()
    return list.retry()
  }

  function choose(chosen: Partial<typeof choice>) {
    Object.assign(choice, chosen)
    return load()
  }

  /** Whether the calendar is open. */
  const isPickingDay = ref(false)
  // While the calendar is closed, load its days without the loading mask.
  const month = useRequest(
    (sent: Parameters<typeof apiScheduleCourseGetMonthCalendar>[0]) =>
      apiScheduleCourseGetMonthCalendar(sent, { mask: isPickingDay.value }),
    { auto: false },
  )
  /** The first day of the month that the calendar last showed, or undefined for the current month. */
  let date: string | undefined

  async function loadMonth() {
    if (!campus.campus.value) await unseen(campus.load({ keeps: false }))
    const shop_id = campus.campus.value?.id
    if (shop_id) await month.run({ class_type: choice.kind, shop_id, date: isPickingDay.value ? date : undefined })
  }

  /** Loads the days of another month. */
  function showMonth(firstDay?: string) {
    date = firstDay
    return loadMonth()
  }

  onPageShow(() => void loadMonth())
  onPageSettled(200, load)

  return {
    campus,
    choice,
    choose,
    days,
    list,
    isOutdated,
    isPickingDay,
    /** The days of the month that was requested last. Undefined until they have loaded. */
    monthDays: computed(() => (month.state.value === 'ready' ? month.data.value : undefined)),
    showMonth,
  }
}
