import type { PaymentResult, PayType } from '@/common/api/records'
import { showLoading } from '@/platform/dialogs'
import { reportMissingPlugin } from '@/platform/missingPlugin'
import { keepPagesDuring } from '@/platform/pages/keptPages'
import { awaitReturn, phonePayment, type PhoneOrder } from '@/platform/phonePayment'
import { awaitConfirmation } from './awaitConfirmation'
import { purchases, type Purchase } from './purchases'
import { rulesOf } from './saleKinds'

/**
 * How a payment ends, and what the page does then. Return the promise of what you reload or open, because the mask stays until it
 * resolves. The user may have left the page by then, so open other pages with `page.ifOnTop`.
 */
export interface Endings {
  /** Nothing is left to pay, for example because the balance has paid. */
  paidAtOnce: (order: PaymentResult) => unknown
  /** The phone has paid, and the server knows it. */
  paid: (order: PaymentResult) => unknown
  /** The phone has paid, but the server still doesn't know it. */
  unconfirmed: () => unknown
  /** The phone's payment failed, or the user cancelled it. */
  failed: (order: PaymentResult) => unknown
}

export const payingMessage = '交易进行中'
export const paymentFailedMessage = '支付失败'

/** Pays for a new order, and then runs one of the endings. None runs if the phone doesn't report how the payment ended. */
export async function runPhonePayment(order: PaymentResult, payType: PayType, purchase: Purchase, endings: Endings) {
  const unmask = showLoading(payingMessage)
  function fail() {
    purchases.enter(purchase, 'failed')
    return endings.failed(order)
  }
  try {
    if (order.pay_status === 'done') {
      purchases.enter(purchase, 'confirmed')
      return await endings.paidAtOnce(order)
    }
    const report = paysByPhone(order, payType)
    // Providers report nothing if the user leaves their app with the phone's task switcher.
    const isPaid = await keepPagesDuring(Promise.race([report, awaitReturn()]))
    if (isPaid === undefined) {
      // Now the page asks the server, as it does after a reload. The phone may still report the payment.
      purchases.enter(purchase, 'interrupted')
      void report.then((wasPaid) => {
        if (purchase.state === 'confirmed') return
        if (wasPaid) return purchases.enter(purchase, 'paid')
        // If the user has paid again since, "支付失败" would seem to speak of the new payment.
        if (!purchases.isRepeated(purchase)) return fail()
      })
      return
    }
    if (!isPaid) return await fail()
    purchases.enter(purchase, 'paid')
    if (!(await awaitConfirmation(() => rulesOf(purchase.kind).isPaid(purchase)))) return await endings.unconfirmed()
    purchases.enter(purchase, 'confirmed')
    await endings.paid(order)
  } finally {
    unmask()
  }
}

/** The phone's payment service for each way to pay. */
const providers: Record<PayType, PhoneOrder['provider']> = {
  ali: 'alipay',
  wx: 'wxpay',
  // This is intended: the user has chosen the balance, but something is left to pay.
  yue: 'wxpay',
}

const paysByPhone = ({ payment }: PaymentResult, payType: PayType) =>
  phonePayment.pay({ provider: providers[payType], orderInfo: payment }).then(
    () => true,
    (error: unknown) => {
      reportMissingPlugin(error)
      return false
    },
  )
