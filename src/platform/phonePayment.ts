import { registerPlugin } from '@capacitor/core'

export interface PhoneOrder {
  provider: 'alipay' | 'wxpay'
  /** The order in the provider's format, from the server. */
  orderInfo: string
}

interface PhonePaymentPlugin {
  /** Lets the user pay in the provider's app. Fails if they cancel, the provider refuses or the app isn't installed. */
  pay(order: PhoneOrder): Promise<void>
}

export const phonePayment = registerPlugin<PhonePaymentPlugin>(
  'PelloraPayment',
  // The demo replaces the plugin. Write the condition out here, so that other builds leave out the demo's code.
  import.meta.env.MODE === 'demo'
    ? { web: () => import('./demo/phonePayment').then(({ demoPayment }): PhonePaymentPlugin => demoPayment) }
    : {},
)
