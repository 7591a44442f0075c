import { apiWalletGetOrderIsDone, apiWalletSetOrderStatus } from '@/common/api/wallet'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { isOne } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'
import { showModal } from '@/platform/dialogs'
import { SilentStop } from '@/platform/errors'
import { openPhoneStore, phoneStore, type StoreTransaction } from '@/platform/inAppPurchase'
import { masked } from '@/platform/masked'

/**
 * Tops up the wallet through the phone's store. A paid transaction stays open in the store until the server has credited it. If a
 * step fails, the next restore repeats it. These functions belong to no page, so they continue if the page closes.
 */

const queue = createQueue()

/** Runs one call after another. Two calls at the same time would credit the same payment. */
const inTurn = <Result>(message: string, work: () => Promise<Result>) => masked(queue(work), { message, delay: 0 })

const unmasked = { mask: false }

async function credit(order_no: string, transactionIdentifier: string) {
  await apiWalletSetOrderStatus({ order_no, status: 1, transactionIdentifier }, unmasked)
  await phoneStore.finish({ transactionIdentifier })
}

function tell(title: string, failure: unknown) {
  if (!(failure instanceof SilentStop)) void showModal({ title, content: (failure as Error).message })
}

/** Opens the store for these products. Returns whether it has opened, and whether it can sell them. */
export const openStore = (productIds: string[]) =>
  inTurn('检测支付环境...', async () => {
    const store = { isOpen: false, canSell: false }
    try {
      await openPhoneStore(productIds)
      store.isOpen = true
      await phoneStore.queryProducts()
      store.canSell = true
    } catch (failure) {
      tell('init', failure)
    }
    return store
  })

/**
 * Lets the user pay for an order that the server has created. If the user has paid and only the credit has failed, they read
 * "支付失败", too. This is intended: the next restore credits the payment.
 */
export const buyTopUp = (productId: string, order_no: string) =>
  inTurn('支付处理中...', async () => {
    const { transactionIdentifier } = await phoneStore.buy({ productId, userName: order_no })
    await credit(order_no, transactionIdentifier)
  }).catch(() => void showModal({ title: 'pay', content: paymentFailedMessage }))

/** Credits earlier payments to the store. Returns true if the balance may have changed. */
export const restoreTopUps = () =>
  inTurn('正在检测已支付且未关闭的订单...', async () => {
    let mayHaveCredited = false
    const failures: unknown[] = []

    async function restore({ state, userName, transactionIdentifier }: StoreTransaction) {
      if (state === 'over') await phoneStore.finish({ transactionIdentifier })
      if (state !== 'paid' || !isOne(await apiWalletGetOrderIsDone({ order_no: userName }, unmasked))) return
      // The server may credit the payment even if its answer is lost.
      mayHaveCredited = true
      await credit(userName, transactionIdentifier)
    }

    try {
      const { transactions } = await phoneStore.openTransactions()
      // If one transaction fails, it stays open, and the next one is still handled.
      for (const transaction of transactions) await restore(transaction).catch((failure) => failures.push(failure))
    } catch (failure) {
      failures.push(failure)
    }
    if (failures.length) tell('restore', failures[0])
    return mayHaveCredited
  })
