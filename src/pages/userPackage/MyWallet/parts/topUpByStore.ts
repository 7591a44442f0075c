import { apiWalletGetOrderIsDone, apiWalletSetOrderStatus } from '@/common/api/wallet'
import { isOne } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'
import { showModal } from '@/platform/dialogs'
import { SilentStop } from '@/platform/errors'
import { openPhoneStore, phoneStore, type StoreTransaction } from '@/platform/inAppPurchase'
import { masked } from '@/platform/masked'

/**
 * Topping up through the phone's store. What the store was paid stays open there until the server has credited it, so
 * whatever fails in between is made up for by the next restore. No page owns these steps: they go on when it closes.
 */

const queue = createQueue()

/** Two at a time would take up the same payment. */
const inTurn = <Result>(message: string, work: () => Promise<Result>) => masked(queue(work), { message, delay: 0 })

const unmasked = { mask: false }

async function credit(order_no: string, transactionIdentifier: string) {
  await apiWalletSetOrderStatus({ order_no, status: 1, transactionIdentifier }, unmasked)
  await phoneStore.finish({ transactionIdentifier })
}

function tell(title: string, failure: unknown) {
  if (!(failure instanceof SilentStop)) void showModal({ title, content: (failure as Error).message })
}

/** Opens the store for these products, and answers how far it got. */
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

/** Has the user pay for an order that the server has made. */
export const buyTopUp = (productId: string, order_no: string) =>
  inTurn('支付处理中...', async () => {
    const { transactionIdentifier } = await phoneStore.buy({ productId, userName: order_no })
    await credit(order_no, transactionIdentifier)
  }).catch(() => void showModal({ title: 'pay', content: '支付失败' }))

/** Credits what the store was paid earlier. Answers whether the balance may have changed. */
export const restoreTopUps = () =>
  inTurn('正在检测已支付且未关闭的订单...', async () => {
    let mayHaveCredited = false
    const failures: unknown[] = []

    async function takeUp({ state, userName, transactionIdentifier }: StoreTransaction) {
      if (state === 'over') await phoneStore.finish({ transactionIdentifier })
      if (state !== 'paid' || !isOne(await apiWalletGetOrderIsDone({ order_no: userName }, unmasked))) return
      // the server may do it although its answer gets lost
      mayHaveCredited = true
      await credit(userName, transactionIdentifier)
    }

    try {
      const { transactions } = await phoneStore.openTransactions()
      // one that fails stays open, and doesn't hold up the next
      for (const transaction of transactions) await takeUp(transaction).catch((failure) => failures.push(failure))
    } catch (failure) {
      failures.push(failure)
    }
    if (failures.length) tell('restore', failures[0])
    return mayHaveCredited
  })
