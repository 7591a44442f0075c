import type { Ref } from 'vue'
import type { Loose, PayType } from '@/common/api/records'
import type { ScheduleHaggleDetail } from '@/common/api/ScheduleHaggle'
import { apiScheduleOrderOrderPay } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { paidSchoolOrders } from '@/common/order/paidOrders'
import { useOneSale } from '@/common/payment/oneSale'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { readToast } from '@/common/utils/readToast'
import { showModal, showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { startBargain } from '../parts/startBargain'
import { openProgress } from '../parts/bargainPages'

/**
 * Lets the user buy an offer at its full price, or start a bargain, in which friends cut the price. Both use the same order.
 * The first of the two actions creates it.
 */
export function useOwnBargain(offer: Ref<ScheduleHaggleDetail | undefined>, reload: () => Promise<unknown>) {
  const page = usePage()
  const inOneSale = useOneSale()

  let chosen: PayType = 'ali'
  // The id of the order that `pay` has created. `offer` doesn't contain it if it was loaded before.
  let createdId: Loose | undefined
  const own = () => unlessEmpty(offer.value?.order)
  const orderId = () => {
    const known = own()?.id
    return aboveZero(known) ? known : createdId
  }

  async function pay(pay_type: PayType) {
    createdId = orderId() ?? (await startBargain(offer.value!.id, pay_type))
    return apiScheduleOrderOrderPay({ order_id: createdId, pay_type, isgzh: 0 })
  }

  const payment = usePayment({
    kind: 'schoolOrder',
    subject: () => ({ bargain: offer.value?.id }),
    create(payType) {
      chosen = payType
      return pay(payType)
    },
    reload,
    paidAtOnce() {
      showToast('支付成功', { icon: 'success' })
      return reload()
    },
    async paid() {
      await readToast('支付成功', { icon: 'success', time: 1500 })
      await page.ifOnTop(() => openProgress(orderId()!))
    },
    failed: () => showModal({ content: paymentFailedMessage }),
  })

  const isPaid = () => isValue(own()?.status, ScheduleOrderStatus.paid) || paidSchoolOrders.has(orderId())
  // The "!" is intended, although `useBargain` shows the same text without it.
  const buy = () => (isPaid() ? showModal({ content: '该活动只能参与一次哦!' }) : payment.open())

  const bargain = () =>
    inOneSale(async () => {
      // This must only create the order. With the balance (`yue`), the server would charge the full price at once.
      if (!orderId()) await pay(chosen === 'yue' ? 'ali' : chosen)
      await page.ifOnTop(() => openProgress(orderId()!))
    })

  return { buy, bargain, sheet: payment.sheet }
}
