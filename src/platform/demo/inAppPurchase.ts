import { sendJson } from '../http'
import type { InAppPurchasePlugin, StoreTransaction } from '../inAppPurchase'
import { layOver } from './layOver'
import PhoneStore, { type Choice } from './PhoneStore.vue'

// a cookie outlives the tab, and signing out, which clears what the app has stored
const cookie = 'demo-phone-store'

function openOnes(): StoreTransaction[] {
  const [, kept] = new RegExp(`${cookie}=([^;]+)`).exec(document.cookie) ?? []
  return kept ? JSON.parse(decodeURIComponent(kept)) : []
}

function keep(transactions: StoreTransaction[]) {
  document.cookie = `${cookie}=${encodeURIComponent(JSON.stringify(transactions))}; max-age=31536000`
}

const ask = (facts: Record<string, string>) =>
  new Promise<Choice>((resolve) => layOver(PhoneStore, { facts, onChosen: resolve }))

export const demoStore: InAppPurchasePlugin = {
  async initialise() {},
  async queryProducts() {},
  async buy({ productId, userName }) {
    const choice = await ask({ 商品: productId, 订单: userName })
    if (choice === 'cancel') throw new Error('cancelled')

    const transactionIdentifier = `demo-${Math.random().toString(36).slice(2)}`
    const transaction: StoreTransaction = { transactionIdentifier, userName, state: 'paid' }
    // the store tells the merchant's server itself, behind the app's back
    const { data: isNoted } = await sendJson('/phone-store', { order_no: userName, transactionIdentifier, productId })
    if (isNoted !== true) throw new Error('refused')
    keep([...openOnes(), transaction])
    if (choice === 'payUnheard') throw new Error('unheard')
    return transaction
  },
  openTransactions: async () => ({ transactions: openOnes() }),
  async finish({ transactionIdentifier }) {
    keep(openOnes().filter((each) => each.transactionIdentifier !== transactionIdentifier))
  },
}
