import { computed, ref, watch } from 'vue'
import { apiTrainCampDetail, apiTrainCampGetDayCourse, apiTrainCampGetMonthCalendar } from '@/common/api/TrainCamp'
import type { CampDay } from '@/common/api/TrainCamp'
import type { Loose } from '@/common/api/records'
import { RequestError } from '@/common/api/request'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { useToday } from '@/common/hooks/useToday'
import { studyReported } from '@/common/lesson/useStudyReports'
import { isOne } from '@/common/utils/loose'
import { SilentStop } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow, onPullDown } from '@/platform/pages'

/** The period of a camp that the user has joined, and the tasks of the chosen day. */
export function useCampHome({ id: product_id = 0, attr_id = '' }: { id?: Loose; attr_id?: string }) {
  const closeOnFailure = useCloseOnFailure((): boolean => !!period.data.value)
  const period = useRequest(apiTrainCampDetail, {
    auto: false,
    defaultParam: { product_id, attr_id },
    // If the user hasn't joined the period, the server says so, and the page closes. Without a network, they can try again here.
    errorCallBack: (failure) => void (failure instanceof RequestError && closeOnFailure(failure)),
  })

  const today = useToday()
  const picked = ref<string>()
  /** The server's date. The phone may have another one. */
  const serverToday = ref<string>()
  const chosenDay = computed(() => picked.value ?? serverToday.value ?? today.value)
  watch(today, () => (picked.value = serverToday.value = undefined), { flush: 'sync' })
  const days = ref<CampDay[]>([])
  /** The position of the marked day in `days`. It doesn't change while the chosen day isn't in `days`. */
  const position = ref(0)

  function mark() {
    const found = days.value.findIndex(({ full_date }) => full_date === chosenDay.value)
    if (found >= 0) position.value = found
  }

  // `day` is a parameter of the request, so that the tasks of one day are never shown for another.
  const task = useRequest(
    async ({ day }: { day: string }) => {
      const goOn = laterRequests()
      const around: CampDay[] | null = await apiTrainCampGetMonthCalendar({ attr_id, day, day_number: 6 })
      if (around) serverToday.value = around.find(({ is_today }) => isOne(is_today))?.full_date ?? serverToday.value
      // Keep what the page shows.
      if (!around || day !== chosenDay.value) {
        if (around && !picked.value) void goOn(() => task.run({ day: chosenDay.value }))
        throw new SilentStop()
      }
      days.value = around
      mark()
      return goOn(() => apiTrainCampGetDayCourse({ day, product_id, attr_id }))
    },
    { auto: false },
  )

  async function load() {
    const goOn = laterRequests()
    // The tasks show how far the user has studied.
    await studyReported()
    return goOn(() => Promise.all([period.refresh(), task.run({ day: chosenDay.value })]))
  }
  onPageShow(load)
  onPullDown(load)

  function choose(day: string) {
    picked.value = day
    mark()
    return task.run({ day })
  }

  return { period: { ...period, retry: load }, days, chosenDay, position, task, choose }
}
