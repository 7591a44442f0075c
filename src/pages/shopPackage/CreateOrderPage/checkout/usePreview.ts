import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { apiOrderSure, type OrderPreview, type OrderRequest } from '@/common/api/order'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { needsAddress } from '@/common/order/needsAddress'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { aboveZero, amountKey, listOf, sameId, unlessEmpty } from '@/common/utils/loose'
import { ShownError, SilentStop } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { isOffered, noMembership, offerOf } from './checkoutRules'

/** The query of the order page: one specification of a product, or lines of the cart. */
export interface CheckoutQuery {
  specsId?: Loose
  count?: Loose
  gid?: Loose
  couponId?: Loose
  cartIds?: Loose
  product_type?: Loose
  type?: Loose
}

export type Preview = ReturnType<typeof usePreview>

/**
 * The order with the user's choices, and the server's amounts for it. The amounts load each time the page is shown and after
 * every choice, until the order is created.
 */
export function usePreview(query: Readonly<CheckoutQuery>, isOrdered: Readonly<Ref<boolean>>) {
  const page = usePage()
  const user = userStore()
  const global = globalStore()

  const isShipped = needsAddress(query.product_type, global)
  const couponId = ref(query.couponId)
  const membership = shallowRef(noMembership)

  const order = computed((): OrderRequest => ({
    type: query.type,
    product_id: query.gid,
    attr_id: query.specsId,
    number: query.count,
    cart_ids: query.cartIds,
    address_id: isShipped ? user.getAddress?.id : 0,
    coupon_id: couponId.value,
    ...membership.value,
  }))
  const contents = computed(() => JSON.stringify(order.value))

  /** The contents that the amounts on the screen belong to. */
  const priced = ref('')

  const request = useRequest(
    async () => {
      const own = contents.value
      const answer = unlessEmpty(await apiOrderSure({ ...order.value, share_id: storage.get('share_id') ?? 0 }))
      if (!answer) throw new ShownError('网络请求异常')
      return { own, answer }
    },
    {
      auto: false,
      // If the user has changed the choice since, keep the old preview. The new one is loading.
      transform: ({ own, answer }): OrderPreview | undefined => (own === contents.value ? answer : request.data.value),
      successCallBack(found) {
        if (found?.own !== contents.value) return
        const { coupon_id, user_coupon } = found.answer
        if (aboveZero(coupon_id)) couponId.value = coupon_id
        // Drop a coupon that has ended. Otherwise the server would refuse each order.
        else if (aboveZero(couponId.value) && !listOf(user_coupon).some(({ id }) => sameId(id, couponId.value)))
          couponId.value = 0
        priced.value = contents.value
        // If the level is no longer offered, the user may have bought it on another page. Without its checkbox they couldn't
        // remove it from the order, and would buy it twice.
        if (!isOffered(membership.value, offer.value)) membership.value = noMembership
      },
      tellsFailure: true,
    },
  )
  const { loading, error } = request

  /** The amounts on the screen belong to the current choices. They also stay there if they can't be loaded again. */
  const isPriced = computed(() => priced.value === contents.value)
  /** The amount due that the user sees. Undefined while it doesn't belong to the current choices. */
  const due = computed(() => (isPriced.value ? amountKey(request.data.value?.priceData.payAmount) : undefined))
  /** The contents of the order and the amount due, as one text. */
  const shown = computed(() => (isPriced.value ? `${contents.value} ${due.value}` : undefined))
  /** The amounts for the current choices couldn't be loaded, and no new request is running. */
  const isUnknown = computed(() => !isPriced.value && error.value && !loading.value)
  const offer = computed(() => offerOf(request.data.value?.vip_recommend, global.systemInfos.member_savings_top))
  const takesOffer = computed({
    get: () => membership.value !== noMembership,
    set: (isTaken) => (membership.value = (isTaken && offer.value?.choice) || noMembership),
  })

  let running: Promise<unknown> = Promise.resolve()
  /** The contents that the latest request sent. */
  let asked = ''
  function update() {
    if (isOrdered.value) return running
    asked = contents.value
    return (running = request.run())
  }

  /**
   * Stops the payment unless the latest preview is the same as `seen`, which the user has agreed to. `dueAtFirst` is the amount that
   * they saw before the payment sheet covered it, if it had loaded.
   */
  async function confirm(seen?: string, dueAtFirst?: string) {
    // A sale may have ended since the page was shown. If the user leaves the app meanwhile and comes back, a newer request replaces this
    // one, and its failure shows no message. So ask once more.
    let own
    do {
      own = update()
      await own
    } while (own !== running)
    // The user has already been told why the preview failed.
    if (error.value) throw new SilentStop()
    const isAgreed = shown.value === seen && (dueAtFirst ?? due.value) === due.value
    if (!isAgreed) throw new ShownError('请确认订单金额后重新提交')
  }

  onPageShow(update)
  watch(contents, (present) => {
    const isComing = loading.value && asked === present
    // A covered page loads the preview when it is shown again. This may have started before the watcher runs.
    if (present !== priced.value && !isComing) void page.ifOnTop(update)
  })

  return {
    request,
    update,
    due,
    shown,
    confirm,
    isShipped,
    order,
    isPriced,
    isUnknown,
    coupons: computed(() => listOf(request.data.value?.user_coupon)),
    couponId,
    chooseCoupon: (id: Loose) => (couponId.value = id),
    offer,
    takesOffer,
  }
}
