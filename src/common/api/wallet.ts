import { family, type Untyped } from './endpoint'
import type { Loose } from './records'

export interface WalletPaths {
  /** The recharge packages on offer. */
  '/wallet/index': () => { user_money: Loose; list: { id: number; price: Loose }[] }
  '/wallet/createOrder': Untyped
  '/wallet/log': Untyped
  '/wallet/getOrderIsDone': Untyped
  '/wallet/setOrderStatus': Untyped
  /** The balance in yuan. */
  '/wallet/myWallet': () => { user_money: Loose }
}

const endpoint = family<WalletPaths>()

export const apiWalletIndex = endpoint('/wallet/index')
export const apiWalletCreateOrder = endpoint('/wallet/createOrder')
export const apiWalletLog = endpoint('/wallet/log')
export const apiWalletGetOrderIsDone = endpoint('/wallet/getOrderIsDone')
export const apiWalletSetOrderStatus = endpoint('/wallet/setOrderStatus', { delay: 2000 })
export const apiWalletMyWallet = endpoint('/wallet/myWallet')
