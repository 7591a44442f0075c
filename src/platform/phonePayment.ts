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

/** In milliseconds. */
const patience = 5000

/**
 * Resolves when the user has been back in the app for some seconds. Users switch apps several times while they pay, so each departure
 * starts the count anew.
 */
export const awaitReturn = () =>
  new Promise<undefined>((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined
    function count() {
      clearTimeout(timer)
      if (!document.hidden) timer = setTimeout(end, patience)
    }
    function end() {
      document.removeEventListener('visibilitychange', count)
      resolve(undefined)
    }
    document.addEventListener('visibilitychange', count)
  })

export const phonePayment = registerPlugin<PhonePaymentPlugin>(
  'PelloraPayment',
  // The demo replaces the plugin. Write the condition out here, so that other builds leave out the demo's code.
  import.meta.env.MODE === 'demo'
    ? { web: () => import('./demo/phonePayment').then(({ demoPayment }): PhonePaymentPlugin => demoPayment) }
    : {},
)
