import { showLoading } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { loadBehindPage } from '@/platform/masked'

/** What the user reads until the server knows of their payment. */
export const confirmingMessage = '支付结果确认中'
/** What the user reads if the server still doesn't know of it after the wait. */
export const unconfirmedMessage = `${confirmingMessage}，请勿重复支付`

/** In milliseconds. */
const pause = 1000

/**
 * The payment provider tells the tenant's server of a payment some seconds after the phone. Asks the server again and again
 * whether it knows of the payment. Resolves to false if it still doesn't know after `patience` milliseconds.
 */
export const awaitConfirmation = (isKnown: () => Promise<boolean>, patience = 10_000) =>
  new Promise<boolean>((resolve) => {
    const unmask = showLoading(confirmingMessage)

    function end(isConfirmed: boolean) {
      clearInterval(asking)
      clearTimeout(givingUp)
      unmask()
      resolve(isConfirmed)
    }

    const ask = () => unseen(loadBehindPage(isKnown).then((isConfirmed) => isConfirmed && end(true)))
    // Ask again even if an answer is missing. After a stay in the provider's app, the phone's first request often hangs.
    const asking = setInterval(ask, pause)
    const givingUp = setTimeout(end, patience, false)
    void ask()
  })
