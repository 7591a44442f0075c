import { reactive, ref } from 'vue'
import type { PaymentResult, PayType } from '@/common/api/records'
import { inOwnWords, Unanswered } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { loadBehindPage, masked } from '@/platform/masked'
import { onBackKey, usePage } from '@/platform/pages'
import { confirmingMessage } from './awaitConfirmation'
import { latePayments } from './latePayments'
import { payingMessage, runPhonePayment, type Endings } from './runPhonePayment'

export interface Sale extends Omit<Endings, 'unconfirmed'> {
  /** Names what the user buys, such as "article 6". Set it if other pages or addresses sell the same thing. */
  subject?: () => string
  /** Creates the order. Runs once each time the user confirms, and its error is shown. */
  create: (payType: PayType) => Promise<PaymentResult | undefined>
  /**
   * Reloads what the page shows about ownership and points. Runs if no answer to `create` arrives: the server may have sold the
   * product, and the page must not offer it a second time.
   */
  reload?: () => unknown
  /**
   * The phone has paid, but the server still doesn't know it. A message has told the user not to pay again, and the page sells
   * nothing more of it for some minutes. The default is `reload`.
   */
  unconfirmed?: () => unknown
}

// Shared by all pages: a page that opens during a payment must see it too.
const isPaying = ref(false)

/** Runs a sale from the user's confirmation until its ending is done. Until then no other sale starts, on any page. */
export function useOneSale() {
  // If the user left now, they wouldn't see that they have bought the product, and could buy it again.
  onBackKey(() => isPaying.value)

  return async (sell: () => Promise<unknown>) => {
    if (isPaying.value) return
    isPaying.value = true
    try {
      await sell()
    } finally {
      isPaying.value = false
    }
  }
}

/**
 * The only way to pay. `open` asks the user how, in `<PaymentPopup v-bind="payment.sheet" />`. Then the order is created and
 * paid, and one of the endings runs. Until it is done, no second order starts. `pay` doesn't ask, for orders that aren't paid
 * with money.
 */
export function usePayment({ subject, create, reload, unconfirmed = reload, ...endings }: Sale) {
  const page = usePage()
  const inOneSale = useOneSale()
  const visible = ref(false)

  /** The same text means that the same user buys the same thing. */
  const purchase = () => `${userStore().userInfo?.id} ${subject?.() ?? page.path + JSON.stringify(page.query)}`

  function warn() {
    void showModal({ content: `${confirmingMessage}，请勿重复支付` })
    return unconfirmed?.()
  }

  function open() {
    if (isPaying.value) return
    if (latePayments.has(purchase())) return warn()
    visible.value = true
  }

  const pay = (payType: PayType) =>
    inOneSale(async () => {
      const creating = create(payType)
        .catch(inOwnWords('支付失败'))
        .catch((failure: unknown) => {
          if (failure instanceof Unanswered && reload) void loadBehindPage(reload)
          throw failure
        })
      const order = unlessEmpty(await masked(creating, { message: payingMessage, delay: 0 }))
      if (!order) throw new ShownError('支付失败')
      const finish = () => runPhonePayment(order, payType, purchase(), { ...endings, unconfirmed: warn })
      // If the user has left the page, don't ask them for money on another one.
      await (order.pay_status === 'done' ? finish() : page.ifOnTop(finish))
    })

  const sheet = reactive({
    visible,
    isPaying,
    'onUpdate:visible': (isShown: boolean) => (visible.value = isShown),
    onConfirm: pay,
  })

  return { open, pay, sheet }
}
