import { computed, watch } from 'vue'
import { apiIndexServiceList } from '@/common/api/indexFamily'
import { apiStudyGetStudyStatistics } from '@/common/api/study'
import { apiVipLevelList } from '@/common/api/vipLevel'
import { apiWalletIndex } from '@/common/api/wallet'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { aboveZero, listOf } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'

type Load = Pick<ReturnType<typeof useRequest>, 'state' | 'loading' | 'success' | 'error'>

/** What the tab shows besides the user's record. It follows that record, which changes with whatever earns or costs. */
export function useOverview() {
  const user = userStore()

  // each block has its place kept, so the rest of the tab can be used before the last has come
  const later = { mask: false }
  const statistics = useRequest(() => apiStudyGetStudyStatistics({}, later), { auto: false })
  const services = useRequest(() => apiIndexServiceList({ version: 2 }, later), { auto: false })
  const levels = useRequest(() => apiVipLevelList({}, later), { auto: false })
  const wallet = useRequest(() => apiWalletIndex({}, later), { auto: false })

  onUserChange(() => [statistics, services, levels, wallet].forEach(({ clear }) => clear()))
  watch(
    [() => user.token, () => user.userInfo],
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

  // the next visit tries again what has failed
  onPageShow(() => [statistics, services, levels, wallet].forEach(({ error, retry }) => void (error.value && retry())))

  // only for the first answer: a block that turned out to be missing mustn't come and go with each reload
  const isAwaited = ({ state, success, error }: Load) =>
    user.isLogin && state.value === 'loading' && !success.value && !error.value
  // levels and packages are asked for once the record is there
  const isAwaitedAfterRecord = (load: Load) => isAwaited(load) && (user.recordState === 'loading' || load.loading.value)

  return {
    statistics: statistics.data,
    areFiguresUnknown: computed(() => user.isLogin && ['loading', 'failed'].includes(statistics.state.value)),
    services: services.data,
    hasLevels: computed(() => listOf(levels.data.value?.list).length > 0),
    hasPackages: computed(() => listOf(wallet.data.value?.list).length > 0),
    /** The blocks that are on their way, for which the page keeps room. */
    awaited: computed(() => ({
      levels: isAwaitedAfterRecord(levels),
      packages: isAwaitedAfterRecord(wallet),
      services: isAwaited(services),
      statistics: isAwaited(statistics),
    })),
  }
}
