import { ref, watch } from 'vue'
import { apiPackageQrcodeExchange, apiPackageQrcodeGetOnlyCoupon } from '@/common/api/PackageQrcode'
import type { Loose } from '@/common/api/records'
import { Unanswered } from '@/common/api/request'
import { useCouponOffers } from '@/common/coupon/useCouponOffers'
import { userStore } from '@/common/store/user_store'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { useGiftShare, type GiftLink } from './useGiftShare'

/** `rule_id` and `order_id` are 0 if no friend has shared the link. */
interface Opened extends Required<Omit<GiftLink, 'id'>>, Pick<GiftLink, 'id'> {
  sharer?: Loose
}

/** What the user can get on this page: a package for an order number, and coupons that they can claim. */
export function useGifts({ sharer, ...opened }: Opened) {
  const link = ref(opened)

  const coupons = useCouponOffers({
    find: () => apiPackageQrcodeGetOnlyCoupon({ rule_id: link.value.rule_id }),
    shareOf: () => ({ order_id: link.value.order_id, share_user_id: sharer }),
  })
  const { received, receive } = coupons

  // The user shares what they have received.
  watch(received, (gift) => {
    if (gift?.rule_id) link.value = { ...link.value, rule_id: gift.rule_id, order_id: gift.order_id ?? 0 }
  })
  // This is intended: the share card has no title before the user has received something.
  useGiftShare(() => ({ ...link.value, title: received.value?.name }))

  const orderCode = ref('')
  const failure = ref<string>()

  const exchange = oneAtATime(async () => {
    // This is intended: the server gets the number as the user has typed it, even with spaces around it.
    const order_code = orderCode.value
    if (!order_code) return showModal({ content: '请输入兑换订单号' })
    try {
      receive({ ...(await apiPackageQrcodeExchange({ packge_id: opened.id!, order_code })), order_code })
    } catch (error) {
      // Without an answer, the user may have got the gift, so don't say that they haven't.
      if (!(error instanceof ShownError) || error instanceof Unanswered) throw error
      // This is intended: a visitor reads "登录异常" here, and the sign-in page doesn't open.
      failure.value = error.message
      return
    }
    // The user may already have typed the next number.
    if (orderCode.value === order_code) orderCode.value = ''
    // The package may contain a membership.
    void unseen(userStore().getUserInfo())
  })

  return { ...coupons, orderCode, exchange, failure }
}
