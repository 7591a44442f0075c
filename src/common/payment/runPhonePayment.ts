import type { PaymentResult, PayType } from '@/common/api/records'
import { showLoading } from '@/platform/dialogs'
import { reportMissingPlugin } from '@/platform/missingPlugin'
import { phonePayment } from '@/platform/phonePayment'
import { awaitConfirmation } from './awaitConfirmation'
import { latePayments } from './latePayments'

/**
 * How a payment ends, and what the page does then. Return the promise of what you reload or open, because the mask stays until it
 * resolves. The user may have left the page by then, so open other pages with `page.ifOnTop`.
 */
export interface Endings {
  /**
   * Asks the server whether it knows that the phone has paid. If the server keeps no record of the sale, compare what the user
   * has now with what they had in `create`. A failure counts as a no.
   */
  isKnown: (order: PaymentResult) => Promise<boolean>
  /** Remembers that the user has paid, although the server may not know it yet. Runs before the ending. */
  remember?: (order: PaymentResult) => void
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

/** Pays for a new order, and then runs one of the endings. `purchase` names what the user buys, for `latePayments`. */
export async function runPhonePayment(order: PaymentResult, payType: PayType, purchase: string, endings: Endings) {
  const unmask = showLoading(payingMessage)
  try {
    const isPaidAtOnce = order.pay_status === 'done'
    if (!isPaidAtOnce && !(await paysByPhone(order, payType))) return await endings.failed(order)
    endings.remember?.(order)
    if (isPaidAtOnce) return await endings.paidAtOnce(order)
    latePayments.add(purchase)
    if (!(await awaitConfirmation(() => endings.isKnown(order)))) return await endings.unconfirmed()
    latePayments.delete(purchase)
    await endings.paid(order)
  } finally {
    unmask()
  }
}

// This is intended: if the user has chosen the balance ("yue") and something is left to pay, it goes to "wxpay".
const paysByPhone = ({ payment }: PaymentResult, payType: PayType) =>
  phonePayment.pay({ provider: payType === 'ali' ? 'alipay' : 'wxpay', orderInfo: payment }).then(
    () => true,
    (error: unknown) => {
      reportMissingPlugin(error)
      return false
    },
  )
