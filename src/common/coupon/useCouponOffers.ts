import { computed, ref, shallowRef } from 'vue'
import {
  apiPackageQrcodeRecieveCoupon,
  apiPackageQrcodeRecieveInflateCoupon,
  type PackageCouponRule,
  type ReceivedPackage,
} from '@/common/api/PackageQrcode'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { isValue } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'

interface Received extends ReceivedPackage {
  /** The number of the order, if the user has typed one. */
  order_code?: string
}

interface Options {
  /** Loads the coupons that the signed-in user can claim. If it fails, nothing is shown. */
  find: () => Promise<PackageCouponRule[]>
  /** Returns the order and the sharer, which are needed to claim a shared offer. */
  shareOf: (offer: PackageCouponRule) => { order_id: Loose; share_user_id?: Loose }
}

/** The coupons from gift packages that the user can claim. They load at once and again when another user signs in. */
export function useCouponOffers({ find, shareOf }: Options) {
  const user = userStore()
  const received = shallowRef<Received>()
  const isReceived = ref(false)
  const check = useRequest(find, { auto: false, showsChanges: true })
  /** The user has closed the offers, or claimed one. */
  const isClosed = ref(false)
  const isOffered = computed(() => !!check.data.value && !isClosed.value)

  function findOffers() {
    isClosed.value = isReceived.value = false
    check.clear()
    if (user.isLogin) void check.run()
  }
  findOffers()
  onUserChange(findOffers)

  function receive(gift: Received) {
    received.value = gift
    isReceived.value = true
  }

  const close = () => void (isClosed.value = true)

  const claim = oneAtATime(async (offer: PackageCouponRule) => {
    // The user can still tap the popup while it closes.
    if (!isOffered.value) return
    const { rule_id, type } = offer
    const gift = await (isValue(type, 2)
      ? apiPackageQrcodeRecieveCoupon({ rule_id, ...shareOf(offer) })
      : apiPackageQrcodeRecieveInflateCoupon({ rule_id }))
    close()
    receive(gift)
  })

  return { offers: check.data, isOffered, close, claim, received, isReceived, receive }
}
