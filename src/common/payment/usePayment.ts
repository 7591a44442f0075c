import { reactive, ref } from 'vue'
import type { PaymentResult, PayType } from '@/common/api/records'
import { ifUnanswered, inOwnWords } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { onBackKey, usePage } from '@/platform/pages'
import { payingMessage, runPhonePayment, type Endings } from './runPhonePayment'

export interface Sale extends Endings {
  /** The page's call that makes the order. It is sent once for each confirm, and its failure is shown. */
  create: (payType: PayType) => Promise<PaymentResult | undefined>
  /**
   * Loads again what the page says of ownership and points. It runs when no answer came to `create`: the server may have
   * sold the thing, and the page mustn't offer it a second time.
   */
  reload?: () => unknown
}

// Shared by all pages: a page that opens during a payment must see it too.
const isPaying = ref(false)

/** Runs a sale from the confirm until its ending is through. Until then no other starts, on any page. */
export function useOneSale() {
  // who leaves would never learn that he has bought, and buy again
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
 * The one way of paying: `open` asks how in `<PaymentPopup v-bind="payment.sheet" />`, the order is made and paid, and
 * one of the endings follows. From the confirm until that ending is through, no second order starts. `pay` doesn't ask, for
 * what is paid with something else than money.
 */
export function usePayment({ create, reload, ...endings }: Sale) {
  const page = usePage()
  const inOneSale = useOneSale()
  const visible = ref(false)

  function open() {
    if (!isPaying.value) visible.value = true
  }

  const pay = (payType: PayType) =>
    inOneSale(async () => {
      const creating = create(payType).catch(inOwnWords('支付失败')).catch(ifUnanswered(reload))
      const order = unlessEmpty(await masked(creating, { message: payingMessage, delay: 0 }))
      if (!order) throw new ShownError('支付失败')
      const finish = () => runPhonePayment(order, payType, endings)
      // who has left in the meantime isn't asked for money on another page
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
