import { computed, readonly, ref, shallowRef } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleIndexShopList, type CampusRecord } from '@/common/api/scheduleIndex'
import { useNewest } from '@/common/hooks/useNewest'
import { listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'
import { storage } from '@/platform/storage'

interface Options {
  /** The user has picked another campus, or a region to pick from. */
  changed?: () => unknown
  /** In place of `changed` for a region, when what is shown follows the campus by itself. */
  searched?: () => unknown
  /** Forgets with its page the campus that it has begun with because none was chosen. */
  forgetsFirst?: boolean
}

export type Campus = ReturnType<typeof useCampus>

/**
 * The campus that the booking pages show, and those to choose from in `<CampusChooser>`. The user's choice is kept for all
 * of them, also when the server no longer lists it. Until there is one, it is the first of the list.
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

  // the page above may have been another one that chooses a campus
  onPageShow((reason) => {
    const now = kept()
    if (reason === 'return' && now && now.id !== campus.value?.id) campus.value = now
  })

  const newest = useNewest()

  /** Asks for the campuses of the region. One without any changes nothing. */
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
    // the page may lack what it shows for the same reason
    if (!campuses.value.length) void searched?.()
  }

  return {
    campus,
    /** What a title bar says. */
    name: computed(() => campus.value?.name ?? '门店获取中'),
    campuses,
    /** Whether the chooser is open. */
    isChoosing: readonly(isChoosing),
    /** There are no campuses to choose from because they couldn't be asked for. */
    lacksCampuses: computed(() => hasFailed.value && !campuses.value.length),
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
