import { computed } from 'vue'
import { apiIndexCoupons } from '@/common/api/indexFamily'
import type { CouponSummary } from '@/common/api/records'
import { claimCoupon } from '@/common/coupon/claimCoupon'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { aboveZero, sameId } from '@/common/utils/loose'
import { showToast } from '@/platform/dialogs'

export type Coupons = ReturnType<typeof useCoupons>

/** The coupons that the user can claim on a page. They load when the page calls `load`. */
export function useCoupons() {
  const request = useRequest(() => apiIndexCoupons({ page: 1, limit: 20 }, { mask: false }), {
    auto: false,
    showsChanges: true,
  })

  // The coupons say which ones this user has claimed.
  onUserChange(() => (request.data.value || request.loading.value) && request.restart())

  async function claim({ id, is_receive, user_receive_number }: CouponSummary) {
    if (aboveZero(is_receive)) return
    if (!(await claimCoupon({ id, user_receive_number }, ({ message }) => showToast(message)))) return
    for (const coupon of request.data.value ?? []) if (sameId(coupon.id, id)) coupon.is_receive = 1
  }

  return {
    list: request.data,
    /** The page keeps space for the coupons only until it knows whether there are any. */
    isLoading: computed(() => request.loading.value && !request.success.value),
    load: request.refresh,
    claim,
  }
}
