import { registerPlugin } from '@capacitor/core'

interface PhoneOrder {
  provider: 'alipay' | 'wxpay'
  /** As the server prepared it for this provider. */
  orderInfo: string
}

interface PhonePaymentPlugin {
  /** Lets the user pay in the provider's app. Fails when he cancels, the provider refuses or he has no such app. */
  pay(order: PhoneOrder): Promise<void>
}

export const phonePayment = registerPlugin<PhonePaymentPlugin>(
  'PelloraPayment',
  // the demo plays the phone's side in the browser. Only a condition written out here keeps that out of a release
  import.meta.env.MODE === 'demo'
    ? { web: () => import('./demo/phonePayment').then(({ demoPayment }): PhonePaymentPlugin => demoPayment) }
    : {},
)
