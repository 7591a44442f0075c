import { computed, ref } from 'vue'
import { apiIndexSetting } from '@/common/api/indexFamily'
import { apiProductRecommend } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { isValue, listOf } from '@/common/utils/loose'

/** The places where a tenant can recommend products, with the server's codes. */
export const RecommendPlace = { products: 1, orderDetail: 3, cart: 4, membership: 5, paid: 6, logistics: 7 } as const

// Recommendations are at the end of a page, so don't make the user wait for them.
const unmasked = { mask: false }

/**
 * The products for `<Recommendations>`. There are none if the tenant hasn't chosen this place. If a reload fails, the old ones
 * stay. With `asksFirst`, the products load only after the server has said that the tenant wants them here. Without it, both
 * requests start together, which is faster.
 */
export function useRecommendations(place: number, { asksFirst = false } = {}) {
  const places = useRequest(() => apiIndexSetting({ field: 'goods_recommend' }, unmasked), { auto: false })
  const offered = useRequest((sent: { count: number }) => apiProductRecommend(sent, unmasked), { auto: false })

  const isWanted = computed(() => listOf(places.data.value).some((code) => isValue(code, place)))
  const products = computed(() => (isWanted.value ? listOf(offered.data.value) : []))

  /** True until the first load has ended. Only then is it clear whether there are products. */
  const isLoading = ref(true)

  async function load(fields?: { product_type?: Loose; id?: Loose }) {
    const answer = places.run()
    if (asksFirst) await answer
    if (!asksFirst || isWanted.value) await offered.run({ ...fields, count: 6 })
    await answer
    isLoading.value = false
  }

  return { products, isLoading, load }
}
