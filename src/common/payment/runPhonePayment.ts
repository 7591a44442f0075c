import type { PaymentResult, PayType } from '@/common/api/records'
import { showLoading } from '@/platform/dialogs'
import { phonePayment } from '@/platform/phonePayment'

/**
 * What a page does after a payment. Return the promise of what you reload or open, because the mask stays until it resolves. The
 * user may have left the page by then, so open other pages with `page.ifOnTop`.
 */
export interface Endings {
  /** Nothing is left to pay, for example because the balance has paid. */
  paidAtOnce: (order: PaymentResult) => unknown
  /** The phone reports success. Only the server knows what the user owns now. */
  paid: (order: PaymentResult) => unknown
  /** The phone's payment failed, or the user cancelled it. */
  failed: (order: PaymentResult) => unknown
}

export const payingMessage = '交易进行中'

/** Pays for a new order, and then runs one of the endings. */
export async function runPhonePayment(order: PaymentResult, payType: PayType, { paidAtOnce, paid, failed }: Endings) {
  const unmask = showLoading(payingMessage)
  try {
    if (order.pay_status === 'done') await paidAtOnce(order)
    else if (await paysByPhone(order, payType)) await paid(order)
    else await failed(order)
  } finally {
    unmask()
  }
}

const paysByPhone = ({ payment }: PaymentResult, payType: PayType) =>
  phonePayment.pay({ provider: payType === 'ali' ? 'alipay' : 'wxpay', orderInfo: payment }).then(
    () => true,
    () => false,
  )
