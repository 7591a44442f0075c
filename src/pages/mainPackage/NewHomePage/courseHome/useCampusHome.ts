import { computed } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleCardList } from '@/common/api/ScheduleCard'
import { apiScheduleCourseList, ClassType } from '@/common/api/ScheduleCourse'
import { apiScheduleIndexIndex } from '@/common/api/scheduleIndex'
import { apiScheduleTeacherList } from '@/common/api/ScheduleTeacher'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'

/** What the home shows of a campus. A section that fails costs itself alone. */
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
  /** How many can be shown from the top down. One that comes early waits, or those above would push it away. */
  const arrived = computed(() => {
    const missing = sections.findIndex(({ success, error }) => !success.value && !error.value)
    return missing < 0 ? sections.length : missing
  })
  /** As one: it has failed when nothing came at all. */
  const state = computed(() => (sections.every((section) => section.state.value === 'failed') ? 'failed' : 'ready'))
  function retry() {
    for (const section of sections) {
      section.clear()
      void section.retry()
    }
  }

  return { home: { state, retry }, arrived, front, teachers, packs, cards }
}
