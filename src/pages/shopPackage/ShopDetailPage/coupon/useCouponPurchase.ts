/*
 * Supplies the coupon's part of the shared payment flow: how the order is created and what follows
 * each outcome. Both ways of succeeding end at the list of the user's coupons, while a failure
 * only shows a message.
 */
import type { Loose } from '@/common/api/records'
import { apiProductCouponCouponCreateOrder } from '@/common/api/productCoupon'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import { goPageWithLogin } from '@/common/utils/goPage'
import { readToast } from '@/common/utils/readToast'
import { showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'

/** Sells a coupon, then opens the list of the user's coupons. */
export function useCouponPurchase(coupon_id: Loose, reload: () => unknown) {
  const page = usePage()
  const showWallet = () => page.ifOnTop(() => goPageWithLogin({ url: '/pages/userPackage/MyCouponPage/MyCouponPage' }))

  return usePayment({
    kind: 'coupon',
    subject: () => ({ coupon: coupon_id }),
    // The chosen way of paying is sent twice, as `pay_type` and as `paymethod`. Stored ids that
    // are missing become empty texts.
    create: (pay_type) =>
      apiProductCouponCouponCreateOrder({
        coupon_id,
        share_id: storage.get('share_id') ?? '',
        yguserid: storage.get('yguserid') ?? '',
        pay_type,
        paymethod: pay_type,
        isgzh: 0,
      }),
    reload,
    async paidAtOnce() {
      // Waiting here keeps the wallet from opening until the message is done.
      await readToast('支付成功', { icon: 'success' })
      await showWallet()
    },
    paid: showWallet,
    failed: () => showToast(paymentFailedMessage, { icon: 'fail' }),
  })
}
