import { CapacitorException, ExceptionCode, registerPlugin } from '@capacitor/core'
import { ShownError } from './errors'

/** A purchase that the phone's store keeps open until the app finishes it. */
export interface StoreTransaction {
  transactionIdentifier: string
  /** As `buy` was given it. The plugin has to keep it over a restart, which the store doesn't promise. */
  userName: string
  /** What is "paid" is owed to the user. What is "over" only wants to be finished; the rest is still the store's. */
  state: 'paid' | 'over' | 'pending'
}

export interface InAppPurchasePlugin {
  /** Opens the store for these products. Fails where nothing may be bought on this phone. */
  initialise(offer: { productIds: string[] }): Promise<void>
  /** Fetches the products, as the store sells none unseen. */
  queryProducts(): Promise<void>
  /** Answers when the product is paid. Fails when the user cancels, or somebody else has to allow it first. */
  buy(order: { productId: string; userName: string }): Promise<StoreTransaction>
  /** All that aren't finished, whoever bought them. */
  openTransactions(): Promise<{ transactions: StoreTransaction[] }>
  finish(transaction: { transactionIdentifier: string }): Promise<void>
}

export const phoneStore = registerPlugin<InAppPurchasePlugin>(
  'PelloraInAppPurchase',
  // the demo plays the phone's side in the browser. Only a condition written out here keeps that out of a release
  import.meta.env.MODE === 'demo' ? { web: () => import('./demo/inAppPurchase').then((desk) => desk.demoStore) } : {},
)

/** Opens the store, or says so where the app came without it. */
export async function openPhoneStore(productIds: string[]) {
  try {
    // an iPhone's bridge can't copy Vue's proxies, and never answers a call that holds one
    await phoneStore.initialise({ productIds: [...productIds] })
  } catch (error) {
    const isMissing = error instanceof CapacitorException && error.code === ExceptionCode.Unimplemented
    throw isMissing ? new ShownError('当前版本不支持应用内购买，请安装最新版应用') : error
  }
}
