import { ref } from 'vue'
import { apiProductDetail, apiProductGetFreePower } from '@/common/api/product'
import type { ProductDetail } from '@/common/api/productDetail'
import type { Loose, UsableCoupon } from '@/common/api/records'
import { useSceneParams } from '@/common/hooks/useSceneParams'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { useDetailShare } from './share/useDetailShare'
import { useDetail } from './useDetail'

/** The query of a product page. */
export const productQuery = { id: String, shareId: String, scene: String, yguserid: String }
/** The query of a product page whose product the user can get for free in a join-the-group activity. */
export const giveawayQuery = { ...productQuery, join_chat_study_activity_id: String }

interface Options {
  notSharedInCollege?: boolean
  /** Called after every load. */
  loaded?: (product: ProductDetail) => unknown
}

export type ProductPage = ReturnType<typeof useProductPage>

/** What all product pages need: the product, its share card, a coupon for the order, and the claim of a free product. */
export function useProductPage(
  props: Partial<Record<keyof typeof giveawayQuery, string>>,
  { notSharedInCollege, loaded }: Options = {},
) {
  const param = useSceneParams(props)
  const id = param('id')
  const work_act_id = 'join_chat_study_activity_id' in props ? (param('join_chat_study_activity_id') ?? '') : undefined

  /** The coupon for the order page. If an answer has none, the old one stays. */
  const couponId = ref<Loose>(0)
  function keepCoupon(answer?: { user_coupon?: UsableCoupon[] }) {
    couponId.value = listOf(answer?.user_coupon)[0]?.id ?? couponId.value
  }

  /** Whether `JoinGroupPopup` is open. Every load sets it again. */
  const offersGiveaway = ref(false)

  const { record: product, ...detail } = useDetail(() => apiProductDetail({ id, work_act_id }), {
    loaded(answer) {
      keepCoupon(answer)
      offersGiveaway.value = isOne(answer.workchatstatus) && isValue(answer.power, 0)
      loaded?.(answer)
    },
  })

  if (!(notSharedInCollege && globalStore().isCollege)) {
    useDetailShare({ id, name: () => product.value?.name })
  }

  /** Claims a free product. `attr_id` is the period of a training camp. */
  const claimFree = oneAtATime(async (attr_id?: Loose) => {
    if (!userStore().isLogin) return goLogin()
    if (!unlessEmpty(await apiProductGetFreePower({ product_id: id, attr_id, work_act_id }))) return
    showToast('领取成功', { icon: 'success' })
    await detail.reload()
  })

  return { ...detail, id, product, couponId, keepCoupon, offersGiveaway, claimFree }
}
