import { computed, ref } from 'vue'
import { apiIndexSetting } from '@/common/api/indexFamily'
import { apiProductRecommend } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { isValue, listOf } from '@/common/utils/loose'

/** Where a tenant can have products recommended. */
export const RecommendPlace = { products: 1, orderDetail: 3, cart: 4, membership: 5, paid: 6, logistics: 7 } as const

// they stand below all else, so nobody waits for them
const unmasked = { mask: false }

/**
 * The products for `<Recommendations>`: none unless the tenant wants them at this place. A failed load changes nothing.
 * With `asksFirst` no products are asked for in vain; without, both answers come sooner.
 */
export function useRecommendations(place: number, { asksFirst = false } = {}) {
  const places = useRequest(() => apiIndexSetting({ field: 'goods_recommend' }, unmasked), { auto: false })
  const offered = useRequest((sent: { count: number }) => apiProductRecommend(sent, unmasked), { auto: false })

  const isWanted = computed(() => listOf(places.data.value).some((code) => isValue(code, place)))
  const products = computed(() => (isWanted.value ? listOf(offered.data.value) : []))

  /** Until the first load has ended, nobody knows whether there are any. */
  const isAwaiting = ref(true)

  async function load(fields?: { product_type?: Loose; id?: Loose }) {
    const answer = places.run()
    if (asksFirst) await answer
    if (!asksFirst || isWanted.value) await offered.run({ ...fields, count: 6 })
    await answer
    isAwaiting.value = false
  }

  return { products, isAwaiting, load }
}
