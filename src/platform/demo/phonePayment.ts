import { showModal } from '../dialogs'
import { sendJson } from '../http'

const providers = { alipay: '支付宝', wxpay: '微信支付' }

export const demoPayment = {
  async pay({ provider, orderInfo }: { provider: keyof typeof providers; orderInfo: string }) {
    const order = new URLSearchParams(orderInfo)
    const agreed = await showModal({
      title: `演示：${providers[provider]}`,
      content: `${order.get('subject')}\n¥${order.get('amount')}`,
      cancel: true,
      confirmText: '支付',
    })
    if (!agreed) throw new Error('cancelled')
    // The provider itself reports the payment to the tenant's server. The app has no part in this.
    const { data: isPaid } = await sendJson('/cashier', { payment: orderInfo })
    if (isPaid !== true) throw new Error('refused')
  },
}
