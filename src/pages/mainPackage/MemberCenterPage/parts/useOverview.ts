import { computed, watch, type Ref } from 'vue'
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

  watch(
    [() => user.isLogin, () => user.userInfo],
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

  // the tab lives on while its user signs out on a page above it
  const own = <Data>(data: Ref<Data>) => computed(() => (user.isLogin ? data.value : undefined))
  const hasRows = (data: Ref<{ list: unknown[] } | undefined>) =>
    computed(() => user.isLogin && !!data.value?.list?.length)

  return {
    statistics: own(statistics.data),
    services: own(services.data),
    hasLevels: hasRows(levels.data),
    hasPackages: hasRows(wallet.data),
  }
}
