import type { Ref } from 'vue'
import type { Loose, PayType } from '@/common/api/records'
import { ifUnanswered } from '@/common/api/request'
import type { ScheduleHaggleDetail } from '@/common/api/ScheduleHaggle'
import { apiScheduleOrderOrderPay } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { useOneSale, usePayment } from '@/common/payment/usePayment'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { readToast } from '@/common/utils/readToast'
import { showModal, showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { startBargain } from '../parts/startBargain'
import { openProgress } from '../parts/bargainPages'

/**
 * What a user can do with an offer: buy it at its full price, or have his friends bring that down. Both go through the one
 * order that he has of it, which the first of them makes.
 */
export function useOwnBargain(offer: Ref<ScheduleHaggleDetail | undefined>, renew: () => Promise<unknown>) {
  const page = usePage()
  const inOneSale = useOneSale()

  let chosen: PayType = 'ali'
  // a record that was asked for before the order was made doesn't know it
  let made: Loose | undefined
  const own = () => unlessEmpty(offer.value?.order)
  const orderId = () => {
    const known = own()?.id
    return aboveZero(known) ? known : made
  }

  async function pay(pay_type: PayType) {
    made = orderId() ?? (await startBargain(offer.value!.id, pay_type))
    return apiScheduleOrderOrderPay({ order_id: made, pay_type, isgzh: 0 })
  }

  const payment = usePayment({
    create(payType) {
      chosen = payType
      return pay(payType)
    },
    reload: renew,
    settled() {
      showToast('支付成功', { icon: 'success' })
      return renew()
    },
    async paid() {
      await readToast('支付成功', { icon: 'success', time: 1500 })
      await page.ifOnTop(() => openProgress(orderId()!))
    },
    failed: () => showModal({ content: '支付失败' }),
  })

  const buy = () =>
    isValue(own()?.status, ScheduleOrderStatus.paid) ? showModal({ content: '该活动只能参与一次哦!' }) : payment.open()

  const bargain = () =>
    inOneSale(async () => {
      // the balance would pay the full price at once, where the phone only prepares to
      if (!orderId()) await pay(chosen === 'yue' ? 'ali' : chosen).catch(ifUnanswered(renew))
      await page.ifOnTop(() => openProgress(orderId()!))
    })

  return { buy, bargain, sheet: payment.sheet }
}
