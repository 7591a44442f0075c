import { sendJson } from '../http'
import type { InAppPurchasePlugin, StoreTransaction } from '../inAppPurchase'
import { askInSheet } from './askInSheet'

interface DeskTransaction extends StoreTransaction {
  productId: string
}

// a cookie outlives the tab, and signing out, which clears what the app has stored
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
 * The store tells the merchant's server itself, behind the app's back, as often as it takes. Answers false for a purchase
 * that the server has no order for: after a restart of the demo nobody knows it any more.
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
    // kept before anybody hears of it, or it would be lost with a reload in between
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
