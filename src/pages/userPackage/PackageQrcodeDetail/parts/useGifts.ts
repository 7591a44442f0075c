import { ref, watch } from 'vue'
import { apiPackageQrcodeExchange, apiPackageQrcodeGetOnlyCoupon } from '@/common/api/PackageQrcode'
import type { Loose } from '@/common/api/records'
import { useCouponOffers } from '@/common/coupon/useCouponOffers'
import { useSending } from '@/common/hooks/useSending'
import { userStore } from '@/common/store/user_store'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { useGiftShare, type GiftLink } from './useGiftShare'

/** The ids of what a friend has passed on are otherwise 0. */
interface Opened extends Required<Omit<GiftLink, 'id'>>, Pick<GiftLink, 'id'> {
  sharer?: Loose
}

/** What the user gets here: a package for his order's number, and the coupons that wait for him. */
export function useGifts({ sharer, ...opened }: Opened) {
  const link = ref(opened)

  const coupons = useCouponOffers({
    find: () => apiPackageQrcodeGetOnlyCoupon({ rule_id: link.value.rule_id }),
    shareOf: () => ({ order_id: link.value.order_id, share_user_id: sharer }),
  })
  const { received, receive } = coupons

  // what he has got is what he passes on
  watch(received, (gift) => {
    if (gift?.rule_id) link.value = { ...link.value, rule_id: gift.rule_id, order_id: gift.order_id ?? 0 }
  })
  useGiftShare(() => ({ ...link.value, title: received.value?.name }))

  const orderCode = ref('')
  const failure = ref<string>()
  const send = useSending(apiPackageQrcodeExchange)

  const exchange = oneAtATime(async () => {
    const order_code = orderCode.value
    if (!order_code) return showModal({ content: '请输入兑换订单号' })
    try {
      receive({ ...(await send({ packge_id: opened.id!, order_code })), order_code })
    } catch (error) {
      if (!(error instanceof ShownError)) throw error
      failure.value = error.message
      return
    }
    // he may have typed the next one meanwhile
    if (orderCode.value === order_code) orderCode.value = ''
    // a package may bring a membership
    void unseen(userStore().getUserInfo())
  })

  return { ...coupons, orderCode, exchange, failure }
}
