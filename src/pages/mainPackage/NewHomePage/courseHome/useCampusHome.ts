import { computed, onScopeDispose, ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleCardList } from '@/common/api/ScheduleCard'
import { apiScheduleCourseList, ClassType } from '@/common/api/ScheduleCourse'
import { apiScheduleIndexIndex } from '@/common/api/scheduleIndex'
import { apiScheduleTeacherList } from '@/common/api/ScheduleTeacher'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'

/** Loads what the home page shows about a campus. A section that is slow or fails doesn't delay the others. */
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
  const isWaitOver = ref(false)
  const timer = setTimeout(() => (isWaitOver.value = true), 1000)
  onScopeDispose(() => clearTimeout(timer))

  /**
   * How many sections are shown, from the top. A section waits for those above it, because they would push it down when they
   * arrive. After a second all sections are shown, with placeholders for the missing ones.
   */
  const shown = computed(() => {
    const missing = sections.findIndex(({ success, error }) => !success.value && !error.value)
    return missing < 0 || isWaitOver.value ? sections.length : missing
  })
  /** The whole page has only failed if every section has failed. */
  const state = computed(() => (sections.every((section) => section.state.value === 'failed') ? 'failed' : 'ready'))
  function retry() {
    for (const section of sections) {
      section.clear()
      void section.retry()
    }
  }

  return { home: { state, retry }, shown, front, teachers, packs, cards }
}
