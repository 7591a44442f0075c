import { reactive, ref, watch } from 'vue'
import type { PaymentResult, PayType } from '@/common/api/records'
import { inOwnWords, Unanswered } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { showModal } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { isBehindPage, loadBehindPage, masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { unconfirmedMessage } from './awaitConfirmation'
import { isPaying, useOneSale } from './oneSale'
import { purchases, type Purchase } from './purchases'
import { payingMessage, paymentFailedMessage, runPhonePayment, type Endings } from './runPhonePayment'
import { rulesOf, type SaleKind, type Subject } from './saleKinds'
import { useConfirmation } from './useConfirmation'

export interface Sale extends Omit<Endings, 'unconfirmed'> {
  kind: SaleKind
  /** Names what the user buys, whichever page sells it. */
  subject: () => Subject
  /**
   * Whether the page sells or lists what was bought. It then tells the user if the payment was interrupted and has arrived. The default
   * is the `subject`, so a page that sells several things must say it.
   */
  concerns?: (purchase: Purchase) => boolean
  /** Creates the order. Runs once each time the user confirms, and its error is shown. */
  create: (payType: PayType) => Promise<PaymentResult | undefined>
  /**
   * Reloads what the page shows about ownership and points. Runs if no answer to `create` arrives: the server may have sold the
   * product, and the page must not offer it a second time. Also runs if the server learns late of a payment that wasn't made on
   * this open page, for example because the phone has loaded the app again since.
   */
  reload?: () => unknown
  /**
   * Runs if it isn't certain how a payment of this open page has ended: the server doesn't know it yet, or the phone has reported
   * nothing. Also runs when the server learns late of a payment of this page, even of one that had failed. A message has told the
   * user what has happened. The default is `reload`.
   */
  unconfirmed?: () => unknown
}

/**
 * The only way to pay. `open` asks the user how, in `<PaymentPopup v-bind="payment.sheet" />`. Then the order is created and
 * paid, and one of the endings runs. Until it is done, no second order starts. `pay` doesn't ask, for orders that aren't paid
 * with money.
 */
export function usePayment({
  kind,
  subject,
  concerns = (purchase) => purchases.isOf(purchase, subject()),
  create,
  reload,
  unconfirmed = reload,
  ...endings
}: Sale) {
  const page = usePage()
  const inOneSale = useOneSale()
  const visible = ref(false)

  /** The latest purchase that was made on this page. */
  let own: Purchase | undefined

  const confirmation = useConfirmation(kind, {
    concerns,
    reload(purchase) {
      visible.value = false
      return purchase === own ? unconfirmed?.() : reload?.()
    },
  })

  // If a purchase appears while the sheet is open, the user has made it in another window of the browser. Close the sheet, or the next tap
  // would pay for the same thing again. A late report can bring back a failed purchase, which doesn't count.
  const isBought = (purchase: Purchase) => purchase.state !== 'failed' && concerns(purchase)
  watch(
    // Before the sheet opens, no number is higher.
    () => (visible.value ? purchases.ofKind(kind).filter(isBought).length : Infinity),
    (count, before) => count > before && (visible.value = false),
  )

  /**
   * Whether the money has arrived, although the phone has said that the payment failed. The page then shows it. If the server doesn't
   * answer soon, the user can go on.
   */
  async function hasArrived(thing = subject()) {
    const earlier = purchases.find(kind, thing)
    if (earlier?.state !== 'failed') return false
    const isAwaited = !isBehindPage()
    const answer = unseen(loadBehindPage(() => confirmation.hasArrived(earlier)))
    const soon = waitBriefly(answer)
    // Mask the page at once. If the user tapped another product meanwhile, the sheet could open for the wrong one.
    await (isAwaited ? masked(soon, { delay: 0 }) : soon)
    // Another question may have got the answer first.
    return purchases.find(kind, thing)?.state === 'confirmed'
  }

  function warn() {
    void showModal({ content: unconfirmedMessage })
    return unconfirmed?.()
  }

  const isUnconfirmed = () =>
    purchases.ofKind(kind).some((purchase) => purchase.state === 'paid' && purchases.isOf(purchase, subject()))

  async function open() {
    if (isPaying.value) return
    if (isUnconfirmed()) return void warn()
    if (await hasArrived()) return
    visible.value = true
  }

  const pay = (payType: PayType) =>
    inOneSale(async () => {
      // The phone may have reported an earlier payment while the sheet was open.
      if (isUnconfirmed()) return warn()
      const bought = subject()

      async function order() {
        const before = await rulesOf(kind).possession?.(bought)
        own = purchases.begin(kind, bought, before)
        const created = unlessEmpty(await create(payType).catch(inOwnWords(paymentFailedMessage)))
        if (!created) throw new ShownError(paymentFailedMessage)
        purchases.note(own, { order_id: created.order_id })
        return created
      }

      try {
        const created = await masked(order(), { message: payingMessage, delay: 0 })
        const finish = () => runPhonePayment(created, payType, own!, { ...endings, unconfirmed: warn })
        // If the user has left the page, don't ask them for money on another one.
        await (created.pay_status === 'done' ? finish() : page.ifOnTop(finish))
      } catch (failure) {
        if (failure instanceof Unanswered && reload) void loadBehindPage(reload)
        throw failure
      } finally {
        if (own?.state === 'begun') purchases.forget(own)
      }
    })

  const sheet = reactive({
    visible,
    isPaying,
    'onUpdate:visible': (isShown: boolean) => (visible.value = isShown),
    onConfirm: pay,
  })

  return { open, pay, hasArrived, sheet }
}
