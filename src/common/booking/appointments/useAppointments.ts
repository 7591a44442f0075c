import { computed, reactive, ref } from 'vue'
import type { Loose, Paging } from '@/common/api/records'
import { apiScheduleCourseGetMonthCalendar, apiScheduleCourseList, ClassType } from '@/common/api/ScheduleCourse'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { formatToday } from '@/common/utils/dates'
import { listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'
import { keepUpWithToday } from '../stripChoice'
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

  const choiceKey = computed(() => JSON.stringify({ ...choice, campus: campus.campus.value?.id }))
  /** The rows belong to an earlier choice. */
  const isOutdated = computed(() => list.lastAnswer.value?.choiceKey !== choiceKey.value)

  /** Loads the campuses and the strip of days. Returns what the pages of class times need, or nothing if there is no campus. */
  async function prepare() {
    const goOn = laterRequests()
    await campus.load()
    const shop_id = campus.campus.value?.id
    if (!shop_id) return
    const { kind: class_type, from, place, keyword } = choice
    const key = choiceKey.value
    const days = listOf(
      await goOn(() => apiScheduleCourseGetMonthCalendar({ class_type, shop_id, day_number: 9, date: from })),
    )
    const date = class_type === ClassType.pack ? '' : days[place]?.full_date
    return { days, choiceKey: key, asked: { class_type, date, shop_id, key_word: keyword || undefined } }
  }

  async function loadPage(paging: Paging, prepared: Awaited<ReturnType<typeof prepare>>) {
    // There is no campus, or the strip doesn't reach to the chosen day.
    if (prepared?.asked.date === undefined) return
    const { asked, choiceKey } = prepared
    return { ...asked, choiceKey, rows: await apiScheduleCourseList({ ...asked, ...filter, ...paging }) }
  }

  const list = usePagedList(loadPage, {
    auto: false,
    prepare,
    transform: ({ rows }) => rows,
    onError: (content) => showModal({ content }),
    completeCallBack() {
      if (list.error.value && isOutdated.value) list.list.value = []
    },
  })

  const days = computed(() => {
    const strip = list.prepared.value?.days ?? []
    // The strip may still begin with an earlier day: the user has picked a later one in the calendar, or midnight has passed.
    return strip.filter(({ full_date }) => full_date >= choice.from)
  })

  function load() {
    Object.assign(choice, keepUpWithToday(choice, formatToday(), days.value))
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
