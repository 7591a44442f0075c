import { watch } from 'vue'
import { apiIndexCoupons } from '@/common/api/indexFamily'
import type { CouponSummary } from '@/common/api/records'
import { apiUserReceiveCoupon } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { aboveZero, sameId } from '@/common/utils/loose'
import { showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'

export type Coupons = ReturnType<typeof useCoupons>

/** The coupons that a page offers to claim, once it has called `load`. */
export function useCoupons() {
  const user = userStore()
  const request = useRequest(() => apiIndexCoupons({ page: 1, limit: 20 }, { mask: false }), { auto: false })
  const underWay = new Set<string>()

  // the claimed marks are one user's, and the tab lives on while he signs out on a page above it
  watch(
    () => user.token,
    () => {
      if (!request.data.value && !request.loading.value) return
      request.clear()
      void request.refresh()
    },
  )

  async function claim({ id, is_receive, user_receive_number }: CouponSummary) {
    if (!user.isLogin) return goLogin()
    if (aboveZero(is_receive) || underWay.has(String(id))) return
    underWay.add(String(id))
    const offered = request.data.value ?? []
    try {
      await apiUserReceiveCoupon({ coupon_id: id, number: user_receive_number })
      for (const coupon of offered) if (sameId(coupon.id, id)) coupon.is_receive = 1
    } catch (error) {
      if (!(error instanceof ShownError)) throw error
      showToast(error.message)
    } finally {
      underWay.delete(String(id))
    }
  }

  return { list: request.data, isAwaited: request.loading, load: request.refresh, claim }
}
