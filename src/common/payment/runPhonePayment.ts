import type { PaymentResult, PayType } from '@/common/api/records'
import { showLoading } from '@/platform/dialogs'
import { phonePayment } from '@/platform/phonePayment'

/** What a page does when a payment has ended. Each is waited for, so it returns what it reloads or opens. */
export interface Endings {
  /** Nothing was left to pay, as when the balance did. */
  settled: (order: PaymentResult) => unknown
  /** The phone reports success. What the user owns by that, only the server can say. */
  paid: () => unknown
  /** The phone's payment failed, or the user cancelled it. */
  failed: () => unknown
}

export const payingMessage = '交易进行中'

/** Takes an order that has just been made to one of its endings. */
export async function runPhonePayment(order: PaymentResult, payType: PayType, { settled, paid, failed }: Endings) {
  const unmask = showLoading(payingMessage)
  try {
    if (order.pay_status === 'done') return void (await settled(order))
    if (await paysByPhone(order, payType)) return void (await paid())
  } finally {
    unmask()
  }
  // without the mask, which would lie over the bad news
  await failed()
}

const paysByPhone = ({ payment }: PaymentResult, payType: PayType) =>
  phonePayment.pay({ provider: payType === 'ali' ? 'alipay' : 'wxpay', orderInfo: payment }).then(
    () => true,
    () => false,
  )
