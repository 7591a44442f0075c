import { computed, ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiStudyLastProcess, apiStudyLog, apiStudySource, type Lesson } from '@/common/api/study'
import { useGiveUp } from '@/common/hooks/useGiveUp'
import { useLesson } from '@/common/lesson/useLesson'
import { userStore } from '@/common/store/user_store'
import { aboveZero, sameId, unlessEmpty } from '@/common/utils/loose'

/** A text has no player that reports, so it is noted once, as studied for so many seconds. */
const secondsOfText = 5

/**
 * The lesson that is studied of a course: the one that was chosen last, else the one where the user left the course.
 * `reported` is called when the server has noted that a text was read.
 */
export function useCourseLesson(product_id: string, id: string | undefined, reported: () => unknown) {
  const chosenId = ref<Loose | undefined>(id)
  /** The chapter in which he left the course. */
  const chapterId = ref<Loose>(0)

  const giveUp = useGiveUp(() => !userStore().isLogin)

  async function takeUp() {
    // who can't be told where he was chooses for himself
    const last = unlessEmpty(await apiStudyLastProcess({ product_id }, { quiet: true }).catch(() => null))
    if (!last) return
    const lesson = await apiStudySource({ source_id: last.last_source_id })
    chapterId.value = last.catalog_id
    return { ...lesson, last_time: last.last_time }
  }

  async function report({ id, file_type }: Lesson) {
    if (file_type !== 'text') return
    try {
      await apiStudyLog({ source_id: id, time: secondsOfText })
      reported()
    } catch (failure) {
      if (sameId(studyId.value, id)) await giveUp(failure)
    }
  }

  const { lesson, state, run } = useLesson(
    async ({ source_id }: { source_id?: Loose }) =>
      aboveZero(source_id) ? apiStudySource({ source_id: source_id! }) : takeUp(),
    { defaultParam: { source_id: id }, loaded: report },
  )

  const isLoading = computed(() => state.value === 'loading')
  /** The lesson that the user has chosen while it is on its way, then the one that is there. */
  const studyId = computed(() => (isLoading.value && aboveZero(chosenId.value) ? chosenId.value : lesson.value?.id))

  function open(source_id: Loose) {
    chosenId.value = source_id
    return run({ source_id })
  }

  return {
    lesson,
    isLoading,
    studyId,
    chapterId,
    open,
  }
}
