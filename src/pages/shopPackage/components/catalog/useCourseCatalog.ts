import { computed, ref, watch } from 'vue'
import { apiProductCourseCata, apiProductSourceList } from '@/common/api/product'
import type { CatalogChapter, CatalogLesson } from '@/common/api/productDetail'
import type { Loose } from '@/common/api/records'
import type { Loadable } from '@/common/hooks/loadable'
import { usePagedList, type PagedList } from '@/common/hooks/usePagedList'
import { listOf } from '@/common/utils/loose'
import { unseen } from '@/platform/errors'
import { storage } from '@/platform/storage'

const lessonsPage = (sent: { product_id: Loose; cata_id?: Loose; page: number; limit: number }) =>
  apiProductSourceList(sent)

/**
 * A course's lessons outside of chapters, its chapters, and the lessons of the open chapter. `firstToOpen` returns the position
 * of the chapter that opens by itself, or -1 if there is none yet.
 */
export function useCourseCatalog(product_id: string, firstToOpen: (chapters: CatalogChapter[]) => number) {
  const loose = usePagedList(lessonsPage, { defaultParam: { product_id } })
  const chapters = usePagedList(apiProductCourseCata, {
    defaultParam: { id: product_id },
    completeCallBack: (rows) => storage.set('parentSourceList', rows),
  })
  const lessons = usePagedList(lessonsPage, { auto: false })

  /** The position of the open chapter, or -1. Once a chapter has been opened, `firstToOpen` has no effect. */
  const openIndex = ref<number>()

  /** The chapter that opens by itself is loading its lessons. They would push the chapters below it down. */
  const isOpening = ref(false)

  function toggle(index: number) {
    openIndex.value = openIndex.value === index ? -1 : index
    return unseen(lessons.refresh({ cata_id: chapters.list.value[index]?.id, product_id }))
  }

  watch(
    () => firstToOpen(chapters.list.value),
    async (index) => {
      if (index < 0 || openIndex.value !== undefined) return
      isOpening.value = true
      await toggle(index)
      isOpening.value = false
    },
  )

  /** Loads the user's progress in the listed lessons again. The rows stay as they are. */
  async function renewProgress() {
    const renewIn = async ({ list }: PagedList<CatalogLesson>, cata_id?: Loose) => {
      const limit = list.value.length
      if (!limit) return
      const reloaded = listOf(await apiProductSourceList({ product_id, cata_id, page: 1, limit }, { mask: false }))
      for (const lesson of list.value) {
        lesson.process = reloaded.find(({ id }) => id === lesson.id)?.process ?? lesson.process
      }
    }
    const opened = chapters.list.value[openIndex.value ?? -1]
    await Promise.all([renewIn(loose), opened && renewIn(lessons, opened.id)])
  }

  /**
   * Both lists as one, so that the card shows only one message if neither has rows. The chapters wait for the lessons above
   * them, which would push them down.
   */
  const whole: Loadable = {
    state: computed(() => {
      const states = [loose.state.value, chapters.state.value]
      if (states[0] === 'loading') return 'loading'
      return (['ready', 'loading', 'failed', 'signedOut'] as const).find((state) => states.includes(state)) ?? 'empty'
    }),
    retry: () => [loose, chapters].forEach((list) => list.retry()),
  }

  return { whole, loose, chapters, lessons, openIndex, isOpening, toggle, renewProgress }
}
