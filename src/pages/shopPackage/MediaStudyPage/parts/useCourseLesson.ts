import { computed, ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiStudyLastProcess, apiStudyLog, apiStudySource, type Lesson } from '@/common/api/study'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useLesson } from '@/common/lesson/useLesson'
import { reportAfterPlayer, studyReported } from '@/common/lesson/useStudyReports'
import { userStore } from '@/common/store/user_store'
import { aboveZero, sameId, unlessEmpty } from '@/common/utils/loose'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { laterRequests, masked } from '@/platform/masked'

/** A text has no player that reports its progress. It is reported once, as studied for this many seconds. */
const secondsOfText = 5

/**
 * The lesson that the page shows: the one that the user chose last, or else the one where they left the course. `reported` is
 * called when the server knows that a text was read.
 */
export function useCourseLesson(product_id: string, id: string | undefined, reported: () => unknown) {
  const chosenId = ref<Loose | undefined>(id)
  /** The chapter in which the user left the course. */
  const chapterId = ref<Loose>(0)

  const closeOnFailure = useCloseOnFailure(() => !userStore().isLogin)

  async function resume() {
    const goOn = laterRequests()
    // The course continues with the lesson that was reported last. If the user has just closed one, its report may still be under way.
    await masked(waitBriefly(studyReported()))
    // If this fails, the page opens without a lesson, and the user chooses one.
    const last = unlessEmpty(await goOn(() => apiStudyLastProcess({ product_id }, { quiet: true })).catch(() => null))
    if (!last) return
    const lesson = await goOn(() => apiStudySource({ source_id: last.last_source_id }))
    chapterId.value = last.catalog_id
    return { ...lesson, last_time: last.last_time }
  }

  async function report({ id, file_type }: Lesson) {
    if (file_type !== 'text') return
    try {
      await reportAfterPlayer(() => apiStudyLog({ source_id: id, time: secondsOfText }))
      reported()
    } catch (failure) {
      // This is intended: the page closes, although the text has loaded.
      if (sameId(studyId.value, id)) await closeOnFailure(failure)
    }
  }

  const { lesson, state, run } = useLesson(
    async ({ source_id }: { source_id?: Loose }) =>
      aboveZero(source_id) ? apiStudySource({ source_id: source_id! }) : resume(),
    { defaultParam: { source_id: id }, loaded: report },
  )

  const isLoading = computed(() => state.value === 'loading')
  /** The id of the chosen lesson while it is loading, then the id of the loaded lesson. */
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
