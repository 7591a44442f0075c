import { computed } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleCardList } from '@/common/api/ScheduleCard'
import { apiScheduleCourseList, ClassType } from '@/common/api/ScheduleCourse'
import { apiScheduleIndexIndex } from '@/common/api/scheduleIndex'
import { apiScheduleTeacherList } from '@/common/api/ScheduleTeacher'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'

/** What the home shows of a campus. A section that fails costs itself alone, but all of them arrive together. */
export function useCampusHome(shop_id: Loose) {
  const few = { shop_id, page: 1, limit: 6 }
  const unmasked = { mask: false }

  const front = useRequest(() => apiScheduleIndexIndex({ shop_id }, unmasked), {
    isEmpty: ({ course }) => !listOf(course).length,
  })
  const teachers = useRequest(async () => listOf((await apiScheduleTeacherList(few, unmasked))?.data))
  const packs = useRequest(() => apiScheduleCourseList({ ...few, class_type: ClassType.pack }, unmasked))
  const cards = useRequest(() => apiScheduleCardList(few, unmasked))

  const sections = [front, teachers, packs, cards]
  const haveArrived = computed(() => sections.every(({ success, error }) => success.value || error.value))
  /** As one: it has failed when nothing came at all. */
  const state = computed(() => {
    if (!haveArrived.value || sections.every(({ loading }) => loading.value)) return 'loading'
    return sections.every((section) => section.state.value === 'failed') ? 'failed' : 'ready'
  })
  const retry = () => sections.forEach((section) => section.retry())

  return { home: { state, retry }, front, teachers, packs, cards }
}
