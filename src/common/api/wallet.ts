import { family, type Untyped } from './endpoint'

export interface WalletPaths {
  '/wallet/index': Untyped
  '/wallet/createOrder': Untyped
  '/wallet/log': Untyped
  '/wallet/getOrderIsDone': Untyped
  '/wallet/setOrderStatus': Untyped
  '/wallet/myWallet': Untyped
}

const endpoint = family<WalletPaths>()

export const apiWalletIndex = endpoint('/wallet/index')
export const apiWalletCreateOrder = endpoint('/wallet/createOrder')
export const apiWalletLog = endpoint('/wallet/log')
export const apiWalletGetOrderIsDone = endpoint('/wallet/getOrderIsDone')
export const apiWalletSetOrderStatus = endpoint('/wallet/setOrderStatus', { delay: 2000 })
export const apiWalletMyWallet = endpoint('/wallet/myWallet')
