import { sendJson } from '../http'
import type { InAppPurchasePlugin, StoreTransaction } from '../inAppPurchase'
import { askInSheet } from './askInSheet'

interface DeskTransaction extends StoreTransaction {
  productId: string
}

// A cookie, because purchases must survive when the user closes the tab, or signs out and so clears the storage.
const cookie = 'demo-phone-store'

function openOnes(): DeskTransaction[] {
  const [, kept] = new RegExp(`${cookie}=([^;]+)`).exec(document.cookie) ?? []
  return kept ? JSON.parse(decodeURIComponent(kept)) : []
}

function keep(transactions: DeskTransaction[]) {
  document.cookie = `${cookie}=${encodeURIComponent(JSON.stringify(transactions))}; max-age=31536000`
}

const drop = (dropped: string) => keep(openOnes().filter((each) => each.transactionIdentifier !== dropped))

/**
 * Reports a purchase to the tenant's server, as the phone's store does, again and again until it is finished. Returns
 * false if the server doesn't know the order, for example after a restart of the demo.
 */
async function tellMerchant({ userName: order_no, transactionIdentifier, productId }: DeskTransaction) {
  const { data: isNoted } = await sendJson('/phone-store', { order_no, transactionIdentifier, productId })
  if (isNoted !== true) drop(transactionIdentifier)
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
    const transaction: DeskTransaction = { transactionIdentifier, userName, state: 'paid', productId }
    // Store the transaction first, so that it isn't lost if the user reloads the page now.
    keep([...openOnes(), transaction])
    if (!(await tellMerchant(transaction))) throw new Error('refused')
    if (choice === 'payUnheard') throw new Error('unheard')
    return transaction
  },
  async openTransactions() {
    for (const transaction of openOnes()) await tellMerchant(transaction)
    return { transactions: openOnes() }
  },
  async finish({ transactionIdentifier }) {
    drop(transactionIdentifier)
  },
}
