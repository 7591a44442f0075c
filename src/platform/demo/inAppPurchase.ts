import { sendJson } from '../http'
import type { InAppPurchasePlugin, StoreTransaction } from '../inAppPurchase'
import { askInSheet } from './askInSheet'

interface DemoTransaction extends StoreTransaction {
  productId: string
}

// A cookie, because purchases must survive when the user closes the tab, or signs out and so clears the storage.
const cookie = 'demo-phone-store'

function storedTransactions(): DemoTransaction[] {
  const [, kept] = new RegExp(`${cookie}=([^;]+)`).exec(document.cookie) ?? []
  return kept ? JSON.parse(decodeURIComponent(kept)) : []
}

function store(transactions: DemoTransaction[]) {
  document.cookie = `${cookie}=${encodeURIComponent(JSON.stringify(transactions))}; max-age=31536000`
}

const remove = (removed: string) => store(storedTransactions().filter((each) => each.transactionIdentifier !== removed))

/**
 * Reports a purchase to the tenant's server, as the phone's store does, again and again until it is finished. Returns
 * false if the server doesn't know the order, for example after a restart of the demo.
 */
async function reportPurchase({ userName: order_no, transactionIdentifier, productId }: DemoTransaction) {
  const { data: isNoted } = await sendJson('/phone-store', { order_no, transactionIdentifier, productId })
  if (isNoted !== true) remove(transactionIdentifier)
  return isNoted === true
}

export const demoStore: InAppPurchasePlugin = {
  async initialise() {},
  async queryProducts() {},
  async buy({ productId, userName }) {
    const choice = await askInSheet({
      title: '演示：应用内购买',
      facts: { 商品: productId, 订单: userName },
      choices: { pay: '支付', payUnheard: '支付，但应用收不到结果', cancel: '取消' },
    })
    if (choice === 'cancel') throw new Error('cancelled')

    const transactionIdentifier = `demo-${Math.random().toString(36).slice(2)}`
    const transaction: DemoTransaction = { transactionIdentifier, userName, state: 'paid', productId }
    // Store the transaction first, so that it isn't lost if the user reloads the page now.
    store([...storedTransactions(), transaction])
    if (!(await reportPurchase(transaction))) throw new Error('refused')
    if (choice === 'payUnheard') throw new Error('unheard')
    return transaction
  },
  async openTransactions() {
    for (const transaction of storedTransactions()) await reportPurchase(transaction)
    return { transactions: storedTransactions() }
  },
  async finish({ transactionIdentifier }) {
    remove(transactionIdentifier)
  },
}
