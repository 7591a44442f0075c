import { computed, readonly, ref, shallowRef } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleIndexShopList, type CampusRecord } from '@/common/api/scheduleIndex'
import { useNewest } from '@/common/hooks/useNewest'
import { listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'
import { storage } from '@/platform/storage'

interface Options {
  /** Called when the user has chosen another campus or another region. */
  changed?: () => unknown
  /** Called instead of `changed` for another region. Use it if the page loads by itself when `campus` changes. */
  searched?: () => unknown
  /**
   * If the user hasn't chosen a campus, the page shows the first one. With this option, that campus isn't stored. Otherwise
   * other pages would treat it as the user's choice.
   */
  forgetsFirst?: boolean
}

export type Campus = ReturnType<typeof useCampus>

/**
 * The campus that the booking pages show, and those that the user can choose in `<CampusChooser>`. The user's choice is stored
 * for all these pages. It stays even if the server no longer lists the campus. Without a choice, it is the first campus of the
 * list.
 */
export function useCampus({ changed, searched = changed, forgetsFirst }: Options) {
  const kept = () => storage.get('doorInfo') as CampusRecord | undefined
  const campus = shallowRef(kept())
  const campuses = shallowRef<CampusRecord[]>([])
  const region = ref<Loose>()
  const isChoosing = ref(false)
  const hasFailed = ref(false)

  function take(chosen: CampusRecord, keeps = true) {
    campus.value = chosen
    if (keeps) storage.set('doorInfo', chosen)
  }

  // The user may have chosen another campus on the page from which they return.
  onPageShow((reason) => {
    const now = kept()
    if (reason === 'return' && now && now.id !== campus.value?.id) campus.value = now
  })

  const newest = useNewest()

  /** Loads the campuses of the region. If it has none, nothing changes. */
  async function load({ keeps = !forgetsFirst } = {}) {
    const isNewest = newest()
    const asked = { longitude: '', latitude: '', province_id: region.value }
    const answer = await apiScheduleIndexShopList(asked).catch((failure) => {
      hasFailed.value = true
      throw failure
    })
    hasFailed.value = false
    const found = listOf(answer)
    const [first] = found
    if (!first) return
    if (!campus.value) take(first, keeps)
    if (isNewest()) campuses.value = found
  }

  function open() {
    isChoosing.value = true
    // Without campuses, the content of the page may be missing, too. So let the page load again.
    if (!campuses.value.length) void searched?.()
  }

  return {
    campus,
    /** The text for a title bar. */
    name: computed(() => campus.value?.name ?? '门店获取中'),
    campuses,
    /** Whether the chooser is open. */
    isChoosing: readonly(isChoosing),
    /** There are no campuses to choose from, because they couldn't be loaded. */
    haveCampusesFailed: computed(() => hasFailed.value && !campuses.value.length),
    open,
    close: () => (isChoosing.value = false),
    load,
    choose(chosen: CampusRecord) {
      take(chosen)
      return changed?.()
    },
    searchIn(code: Loose) {
      region.value = code
      return searched?.()
    },
  }
}
