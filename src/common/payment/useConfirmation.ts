import { watch } from 'vue'
import { usePageSeen } from '@/common/hooks/usePageSeen'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { loadBehindPage } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'
import { awaitConfirmation, unconfirmedMessage } from './awaitConfirmation'
import { isPaying, useOneSale } from './oneSale'
import { purchases, type Purchase } from './purchases'
import { rulesOf, type SaleKind } from './saleKinds'

const pause = 5000

interface Options {
  /** Whether the page sells or lists what was bought. Otherwise it says nothing of the purchase. */
  concerns: (purchase: Purchase) => boolean
  reload: (purchase: Purchase) => unknown
}

/**
 * For pages that sell or show purchases of one kind. While it isn't certain whether the user has paid for one, this asks the server.
 * Then it tells the user, and loads the page again.
 */
export function useConfirmation(kind: SaleKind, { concerns, reload }: Options) {
  const isSeen = usePageSeen()
  const inOneSale = useOneSale()
  const { recordedIn, isPaid } = rulesOf(kind)
  // The user may have paid in another window of the browser.
  onPageShow(purchases.restore)

  const messages = {
    confirmed: `您刚才的支付已成功，请查看${recordedIn}`,
    paid: unconfirmedMessage,
    failed: `暂时无法确认支付结果，请先查看${recordedIn}，以免重复支付`,
  }

  async function end(purchase: Purchase, state: keyof typeof messages) {
    purchases.enter(purchase, state)
    void showModal({ content: messages[state] })
    await loadBehindPage(() => reload(purchase))
  }

  /** Asks once. Resolves to true if the server has learnt of the payment. The page then loads again, but this doesn't wait for it. */
  async function hasArrived(purchase: Purchase) {
    const { state } = purchase
    // Another question may have been answered first.
    if (!(await isPaid(purchase)) || purchase.state !== state) return false
    void end(purchase, 'confirmed')
    return true
  }

  /** For a payment without a report. The user waits for the server's answer, and may buy again after it. */
  const settle = (purchase: Purchase) =>
    inOneSale(async () => {
      // Without an order, no payment by phone has begun whose report could still arrive.
      const patience = purchase.order_id === '' ? 2000 : undefined
      const isConfirmed = await awaitConfirmation(() => isPaid(purchase), patience)
      // Don't wait for the page to load again. On a bad network, that would block the back key for a minute.
      if (isConfirmed) void end(purchase, 'confirmed')
      // The phone has reported the payment meanwhile.
      else if (purchase.state === 'paid') void end(purchase, 'paid')
      // The provider may still report the payment. As after a failed one, the user may buy again, but the app goes on asking.
      else if (purchase.state === 'interrupted') void end(purchase, 'failed')
    })

  const isUncertain = ({ state }: Purchase) => ['interrupted', 'failed', 'paid'].includes(state)
  watch(
    () => (isSeen.value && !isPaying.value ? purchases.ofKind(kind).filter(isUncertain).filter(concerns) : []),
    (uncertain, _, onCleanup) => {
      const interrupted = uncertain.find(({ state }) => state === 'interrupted')
      if (interrupted) return void settle(interrupted)
      if (!uncertain.length) return
      const ask = (purchase: Purchase) => unseen(loadBehindPage(() => hasArrived(purchase)))
      const timer = setInterval(() => uncertain.forEach(ask), pause)
      onCleanup(() => clearInterval(timer))
    },
    { immediate: true },
  )

  return { hasArrived }
}
