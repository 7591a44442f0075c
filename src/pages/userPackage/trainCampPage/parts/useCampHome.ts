import { ref } from 'vue'
import { apiTrainCampDetail, apiTrainCampGetDayCourse, apiTrainCampGetMonthCalendar } from '@/common/api/TrainCamp'
import type { CampDay } from '@/common/api/TrainCamp'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { formatToday } from '@/common/utils/dates'
import { SilentStop } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow, onPullDown } from '@/platform/pages'

/** A period of a camp that the user has joined, and what one of its days has for him. */
export function useCampHome({ id: product_id = 0, attr_id = '' }: { id?: Loose; attr_id?: string }) {
  const period = useRequest(apiTrainCampDetail, { auto: false, defaultParam: { product_id, attr_id } })

  const chosenDay = ref(formatToday())
  const days = ref<CampDay[]>([])
  /** The marked day's place among them. It stays while the chosen one isn't there. */
  const position = ref(0)

  function mark() {
    const found = days.value.findIndex(({ full_date }) => full_date === chosenDay.value)
    if (found >= 0) position.value = found
  }

  // asked for by its day, so that one day's task never stands under another
  const task = useRequest(
    async ({ day }: { day: string }) => {
      const goOn = laterRequests()
      const around: CampDay[] | null = await apiTrainCampGetMonthCalendar({ attr_id, day, day_number: 6 })
      // what is there stays
      if (!around || day !== chosenDay.value) throw new SilentStop()
      days.value = around
      mark()
      return goOn(() => apiTrainCampGetDayCourse({ day, product_id, attr_id }))
    },
    { auto: false },
  )

  const load = () => Promise.all([period.refresh(), task.run({ day: chosenDay.value })])
  onPageShow(load)
  onPullDown(load)

  function choose(day: string) {
    chosenDay.value = day
    mark()
    return task.run({ day })
  }

  return { period: { ...period, retry: load }, days, chosenDay, position, task, choose }
}
