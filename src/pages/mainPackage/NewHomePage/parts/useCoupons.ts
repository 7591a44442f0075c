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
  const request = useRequest(() => apiIndexCoupons({ page: 1, limit: 20 }, { mask: false }), { auto: false })
  const underWay = new Set<string>()

  async function claim({ id, is_receive, user_receive_number }: CouponSummary) {
    if (!userStore().isLogin) return goLogin()
    if (aboveZero(is_receive) || underWay.has(String(id))) return
    underWay.add(String(id))
    try {
      await apiUserReceiveCoupon({ coupon_id: id, number: user_receive_number })
      for (const coupon of request.data.value ?? []) if (sameId(coupon.id, id)) coupon.is_receive = 1
    } catch (error) {
      if (!(error instanceof ShownError)) throw error
      showToast(error.message)
    } finally {
      underWay.delete(String(id))
    }
  }

  return { list: request.data, isAwaited: request.loading, load: request.refresh, claim }
}
