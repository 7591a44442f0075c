import { computed, ref } from 'vue'
import { apiIndexCoupons } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { isValue, listOf } from '@/common/utils/loose'
import { storage } from '@/platform/storage'

/**
 * Tells whether to show the strip above the cart's lines, which says that there are coupons to claim. The lines must not move once
 * the user sees them, but may appear before the coupons have loaded. They then leave room for the strip if there were coupons at
 * the last visit.
 */
export function useCouponStrip(areLinesShown: () => boolean) {
  const hasRoom = ref(storage.get('hasCouponsToClaim') ?? true)
  const coupons = useRequest(() => apiIndexCoupons({ page: 1, limit: 10 }, { mask: false }), {
    auto: false,
    successCallBack() {
      storage.set('hasCouponsToClaim', hasUnclaimed.value)
      if (!areLinesShown()) hasRoom.value = hasUnclaimed.value
    },
  })
  const hasUnclaimed = computed(() => listOf(coupons.data.value).some(({ is_receive }) => isValue(is_receive, 0)))

  return { hasRoom, hasUnclaimed, load: () => void coupons.run() }
}
