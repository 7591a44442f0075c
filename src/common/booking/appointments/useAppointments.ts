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

export interface Narrowing {
  teacher_id: Loose
  course_id: Loose
}

/**
 * The class times of the chosen campus: of one kind, and of one day where the kind has days. `list.lastAnswer` says for
 * which kind, day and campus the rows were asked. By these they are drawn and opened, whatever has been chosen since.
 */
export function useAppointments(kind: number, narrowing: Narrowing) {
  const campus = useCampus({ changed: load })
  const choice = reactive({
    kind,
    /** The first day of the strip, and the place of the chosen one in it. */
    from: formatToday(),
    place: 0,
    keyword: '',
  })
  const days = shallowRef<ScheduleCalendarDay[]>([])

  const question = computed(() => JSON.stringify({ ...choice, campus: campus.campus.value?.id }))
  /** The rows are those of an earlier choice. */
  const isOutdated = computed(() => list.lastAnswer.value?.question !== question.value)

  const newest = useNewest()

  /** Before the strip of days has loaded, the user isn't told that the class times couldn't be loaded. */
  let isStripThere = false

  async function ask(paging: Paging) {
    const isNewest = newest()
    isStripThere = false
    const goOn = laterRequests()
    await campus.load()
    const shop_id = campus.campus.value?.id
    if (!isNewest() || !shop_id) return
    const { kind: class_type, from, place, keyword } = choice
    const asking = question.value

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
    const rows = await goOn(() => apiScheduleCourseList({ ...asked, ...narrowing, ...paging, key_word }))
    return { ...asked, question: asking, rows }
  }

  const list = usePagedList(ask, {
    auto: false,
    transform: ({ rows }) => rows,
    onError: (content) => isStripThere && showModal({ content }),
    completeCallBack() {
      if (list.error.value && isOutdated.value) list.list.value = []
    },
  })

  /** The app may stay open over midnight. The strip then begins with today, and the chosen day stays unless it is over. */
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
  // Nobody waits for the marks of a closed calendar.
  const month = useRequest(
    (sent: Parameters<typeof apiScheduleCourseGetMonthCalendar>[0]) =>
      apiScheduleCourseGetMonthCalendar(sent, { mask: isPickingDay.value }),
    { auto: false },
  )
  /** The first day of the month that it showed last, none for the present one. */
  let date: string | undefined

  async function loadMonth() {
    if (!campus.campus.value) await unseen(campus.load({ keeps: false }))
    const shop_id = campus.campus.value?.id
    if (shop_id) await month.run({ class_type: choice.kind, shop_id, date: isPickingDay.value ? date : undefined })
  }

  /** Loads what the days of another month hold. */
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
    /** Those of the month that was asked for last, as soon as they are there. */
    monthDays: computed(() => (month.state.value === 'ready' ? month.data.value : undefined)),
    showMonth,
  }
}
