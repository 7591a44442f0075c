import { reactive, ref } from 'vue'
import type { PaymentResult, PayType } from '@/common/api/records'
import { inOwnWords, Unanswered } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { loadBehindPage, masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { confirmingMessage } from './awaitConfirmation'
import { isPaying, useOneSale } from './oneSale'
import { purchases } from './purchases'
import { payingMessage, runPhonePayment, type Endings } from './runPhonePayment'
import { rulesOf, type SaleKind, type Subject } from './saleKinds'
import { useConfirmation } from './useConfirmation'

export interface Sale extends Omit<Endings, 'unconfirmed'> {
  kind: SaleKind
  /** Names what the user buys, whichever page sells it. */
  subject: () => Subject
  /** Creates the order. Runs once each time the user confirms, and its error is shown. */
  create: (payType: PayType) => Promise<PaymentResult | undefined>
  /**
   * Reloads what the page shows about ownership and points. Runs if no answer to `create` arrives: the server may have sold the
   * product, and the page must not offer it a second time. It also runs if the server learns late of a payment.
   */
  reload?: () => unknown
  /**
   * The phone has paid, but the server still doesn't know it. A message has told the user not to pay again, and the page sells
   * nothing more of it for some minutes. The default is `reload`.
   */
  unconfirmed?: () => unknown
}

/**
 * The only way to pay. `open` asks the user how, in `<PaymentPopup v-bind="payment.sheet" />`. Then the order is created and
 * paid, and one of the endings runs. Until it is done, no second order starts. `pay` doesn't ask, for orders that aren't paid
 * with money.
 */
export function usePayment({ kind, subject, create, reload, unconfirmed = reload, ...endings }: Sale) {
  const page = usePage()
  const inOneSale = useOneSale()
  const visible = ref(false)

  const confirmation = useConfirmation(kind, () => {
    visible.value = false
    return reload?.()
  })

  /** Whether the money has arrived, although the phone has said that the payment failed. The page then shows it. */
  async function hasArrived() {
    const earlier = purchases.find(kind, subject())
    return earlier?.state === 'failed' && confirmation.hasArrived(earlier).catch(() => false)
  }

  function warn() {
    void showModal({ content: `${confirmingMessage}，请勿重复支付` })
    return unconfirmed?.()
  }

  async function open() {
    if (isPaying.value) return
    if (purchases.find(kind, subject())?.state === 'paid') return warn()
    if (await hasArrived()) return
    visible.value = true
  }

  const pay = (payType: PayType) =>
    inOneSale(async () => {
      const purchase = purchases.begin(kind, subject())

      async function order() {
        purchase.before = await rulesOf(kind).possession?.(purchase.subject)
        const created = unlessEmpty(await create(payType).catch(inOwnWords('支付失败')))
        if (!created) throw new ShownError('支付失败')
        purchase.order_id = created.order_id
        return created
      }

      try {
        const created = await masked(order(), { message: payingMessage, delay: 0 })
        const finish = () => runPhonePayment(created, payType, purchase, { ...endings, unconfirmed: warn })
        // If the user has left the page, don't ask them for money on another one.
        await (created.pay_status === 'done' ? finish() : page.ifOnTop(finish))
      } catch (failure) {
        if (failure instanceof Unanswered && reload) void loadBehindPage(reload)
        throw failure
      } finally {
        if (purchase.state === 'begun') purchases.forget(purchase)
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
