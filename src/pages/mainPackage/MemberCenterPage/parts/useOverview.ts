import { computed, watch } from 'vue'
import { apiIndexServiceList } from '@/common/api/indexFamily'
import { apiStudyGetStudyStatistics } from '@/common/api/study'
import { apiVipLevelList } from '@/common/api/vipLevel'
import { apiWalletIndex } from '@/common/api/wallet'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
import { aboveZero } from '@/common/utils/loose'

/** What the tab shows besides the user's record. It follows that record, which changes with whatever earns or costs. */
export function useOverview() {
  const user = userStore()

  const statistics = useRequest(apiStudyGetStudyStatistics, { auto: false })
  const services = useRequest(apiIndexServiceList, { auto: false, defaultParam: { version: 2 } })
  const levels = useRequest(apiVipLevelList, { auto: false })
  const wallet = useRequest(apiWalletIndex, { auto: false })

  // the tab lives on while its user signs out on a page above it
  watch(
    () => user.token,
    () => [statistics, services, levels, wallet].forEach(({ clear }) => clear()),
    { flush: 'sync' },
  )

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

  // only for the first answer: a block that turned out to be missing mustn't come and go with each reload
  const isAwaited = ({ state, success, error }: typeof statistics | typeof services | typeof levels) =>
    user.isLogin && state.value === 'loading' && !success.value && !error.value

  return {
    statistics: statistics.data,
    services: services.data,
    hasLevels: computed(() => !!levels.data.value?.list?.length),
    hasPackages: computed(() => !!wallet.data.value?.list?.length),
    /** The blocks that are on their way, for which the page keeps room. */
    awaited: computed(() => ({
      levels: isAwaited(levels) && (user.recordState === 'loading' || levels.loading.value),
      services: isAwaited(services),
      statistics: isAwaited(statistics),
    })),
  }
}
