import { registerPlugin } from '@capacitor/core'
import { ShownError } from './errors'
import { isPluginMissing } from './missingPlugin'

/** A purchase that the phone's store keeps open until the app finishes it. */
export interface StoreTransaction {
  transactionIdentifier: string
  /** The value that `buy` was given. The store may forget it at a restart, so the plugin has to keep it. */
  userName: string
  /**
   * "paid": the user must get the product. "over": the app only has to finish the transaction. "pending": the store is
   * still working on it.
   */
  state: 'paid' | 'over' | 'pending'
}

export interface InAppPurchasePlugin {
  /** Opens the store for these products. Fails if the user can't buy anything on this phone. */
  initialise(offer: { productIds: string[] }): Promise<void>
  /** Loads the products. The store sells only products that have been loaded. */
  queryProducts(): Promise<void>
  /** Resolves when the product is paid. Fails if the user cancels, or needs somebody else's permission first. */
  buy(order: { productId: string; userName: string }): Promise<StoreTransaction>
  /** All transactions that aren't finished, even those of other users. */
  openTransactions(): Promise<{ transactions: StoreTransaction[] }>
  finish(transaction: { transactionIdentifier: string }): Promise<void>
}

export const phoneStore = registerPlugin<InAppPurchasePlugin>(
  'PelloraInAppPurchase',
  // The demo replaces the plugin. Write the condition out here, so that other builds leave out the demo's code.
  import.meta.env.MODE === 'demo' ? { web: () => import('./demo/inAppPurchase').then((demo) => demo.demoStore) } : {},
)

/** Opens the store. If this version of the app has no plugin for it, the error tells the user. */
export async function openPhoneStore(productIds: string[]) {
  try {
    // An iPhone's bridge can't copy a Vue proxy. It would never answer this call.
    await phoneStore.initialise({ productIds: [...productIds] })
  } catch (error) {
    throw isPluginMissing(error) ? new ShownError('当前版本不支持应用内购买，请安装最新版应用') : error
  }
}
