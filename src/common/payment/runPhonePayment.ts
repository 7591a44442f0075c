import type { PaymentResult, PayType } from '@/common/api/records'
import { showLoading } from '@/platform/dialogs'
import { phonePayment } from '@/platform/phonePayment'

/**
 * What a page does when a payment has ended. Each is waited for below the mask, so it returns what it reloads or opens.
 * The user may have gone back by then: an ending that leads on does so with `page.ifOnTop`.
 */
export interface Endings {
  /** Nothing was left to pay, as when the balance did. */
  settled: (order: PaymentResult) => unknown
  /** The phone reports success. What the user owns by that, only the server can say. */
  paid: (order: PaymentResult) => unknown
  /** The phone's payment failed, or the user cancelled it. */
  failed: (order: PaymentResult) => unknown
}

export const payingMessage = '交易进行中'

/** Takes an order that has just been made to one of its endings. */
export async function runPhonePayment(order: PaymentResult, payType: PayType, { settled, paid, failed }: Endings) {
  const unmask = showLoading(payingMessage)
  try {
    if (order.pay_status === 'done') await settled(order)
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
