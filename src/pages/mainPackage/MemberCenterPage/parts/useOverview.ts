import { computed, watch } from 'vue'
import { apiIndexServiceList } from '@/common/api/indexFamily'
import { apiStudyGetStudyStatistics } from '@/common/api/study'
import { apiVipLevelList } from '@/common/api/vipLevel'
import { apiWalletIndex } from '@/common/api/wallet'
import { useRequest } from '@/common/hooks/useRequest'
import { useToday } from '@/common/hooks/useToday'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { aboveZero, listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

type Load = Pick<ReturnType<typeof useRequest>, 'state' | 'loading' | 'success' | 'error'>

/** Loads what the tab shows besides the user's record, and loads it again each time that record changes. */
export function useOverview() {
  const user = userStore()

  // Show no loading mask. Each block keeps its space, so the user can already use the rest of the tab.
  const unmasked = { mask: false }
  const statistics = useRequest(() => apiStudyGetStudyStatistics({}, unmasked), { auto: false })
  const services = useRequest(() => apiIndexServiceList({ version: 2 }, unmasked), { auto: false })
  const levels = useRequest(() => apiVipLevelList({}, unmasked), { auto: false })
  const wallet = useRequest(() => apiWalletIndex({}, unmasked), { auto: false })

  onUserChange(() => [statistics, services, levels, wallet].forEach(({ clear }) => clear()))
  watch(
    [() => user.visit, () => user.userInfo],
    () => {
      if (!user.isLogin) return
      void statistics.run()
      void services.run()
      if (!aboveZero(user.userInfo?.id)) return
      void levels.run()
      void wallet.run()
    },
    { immediate: true },
  )

  // The tab says whether the user has signed in today. Yesterday's answer is wrong now, even if the reload fails.
  watch(useToday(), () => {
    if (statistics.data.value) statistics.data.value.is_sign = 0
  })

  onPageShow((reason) => {
    // The user may have practised since they left the tab.
    if (reason !== 'open' && user.isLogin) void statistics.refresh()
    // Load again what has failed.
    for (const { error, retry } of [services, levels, wallet]) if (error.value) void retry()
  })

  // True only until the first answer. If a block turned out to be empty, its space must not come back with each reload.
  const isFirstLoad = ({ state, success, error }: Load) =>
    user.isLogin && state.value === 'loading' && !success.value && !error.value
  // Levels and packages load after the user's record.
  const isFirstLoadAfterRecord = (load: Load) =>
    isFirstLoad(load) && (user.recordState === 'loading' || load.loading.value)

  return {
    statistics: statistics.data,
    areFiguresUnknown: computed(
      () => user.isExpired || (user.isLogin && ['loading', 'failed'].includes(statistics.state.value)),
    ),
    services: services.data,
    hasLevels: computed(() => listOf(levels.data.value?.list).length > 0),
    hasPackages: computed(() => listOf(wallet.data.value?.list).length > 0),
    /** The blocks that are still loading. The page keeps space for them. */
    loading: computed(() => ({
      levels: isFirstLoadAfterRecord(levels),
      packages: isFirstLoadAfterRecord(wallet),
      services: isFirstLoad(services),
      statistics: isFirstLoad(statistics),
    })),
  }
}
