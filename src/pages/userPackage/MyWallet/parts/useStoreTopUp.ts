import { inOwnWords } from '@/common/api/request'
import { apiWalletCreateOrder, type RechargePackage } from '@/common/api/wallet'
import { useOneSale } from '@/common/payment/oneSale'
import { payingMessage, paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { buyTopUp, openStore, restoreTopUps } from './topUpByStore'

interface Endings {
  /** Called when a purchase has succeeded or failed. No other sale starts until it is done. */
  ended: () => Promise<unknown>
  /** Called when earlier payments may have been credited. */
  restored: () => Promise<unknown>
}

/**
 * Tops up the wallet on an iPhone. There the phone's store sells each package as a separate product, and asks for the money
 * itself.
 */
export function useStoreTopUp({ ended, restored }: Endings) {
  const page = usePage()
  const inOneSale = useOneSale()
  let canSell = false

  /** Called after each load of the wallet. It runs in the background. */
  async function open(productIds: string[]) {
    if (!productIds.length) return
    const store = await openStore(productIds)
    canSell ||= store.canSell
    if (store.isOpen && (await restoreTopUps())) await restored()
  }

  async function sell({ price, ios_product_id }: RechargePackage) {
    const sent = { price, share_id: storage.get('share_id') ?? 0, pay_type: 'wx', isgzh: 0, is_ios: true } as const
    const order = unlessEmpty(await apiWalletCreateOrder(sent).catch(inOwnWords(paymentFailedMessage)))
    if (!order) throw new ShownError(paymentFailedMessage)
    if (order.pay_status !== 'paying') return
    // This is intended: the order already exists when the user reads that they can't pay for it.
    if (canSell) await page.ifOnTop(() => buyTopUp(ios_product_id, order.payment.order_no))
    else void showModal({ content: '支付环境异常，无法购买' })
    await ended()
  }

  const buy = (offer: RechargePackage) => inOneSale(() => masked(sell(offer), { message: payingMessage, delay: 0 }))

  return { open, buy }
}
