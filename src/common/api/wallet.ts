import { family } from './endpoint'
import type { GrantedCoupon, Loose, Maybe, Paging, PaymentResult, PayType } from './records'

/** An amount that the user can add to the wallet, and what they get with it. */
export interface RechargePackage {
  id: number
  price: Loose
  /** The product that the user buys in the phone's store on iOS. */
  ios_product_id: string
  /** 1 if the tenant recommends this package. */
  is_default: Loose
  coupons: GrantedCoupon[]
  coupon_num: Loose
  gift_integral: Loose
  use_notice: string
}

export interface WalletIndex {
  user_money: Loose
  list: Maybe<RechargePackage[]>
  /** The packages' products in the phone's store. */
  product_ids: string[]
}

/** The order for a top-up that is paid in the phone's store. The store gets `order_no`. */
export interface StoreOrder extends Omit<PaymentResult, 'payment'> {
  payment: { order_no: string }
}

interface TopUp {
  price: Loose
  share_id: Loose
  pay_type: PayType
  isgzh: 0
}

/** All movements of the balance, only money in, or only money out. */
export type WalletLogType = 'all' | 'add' | 'minus'

/** A movement of the balance. */
export interface WalletLogEntry {
  remark: string
  /** Below 0 if money was spent. */
  amount: Loose
  create_time: string
}

export interface WalletPaths {
  '/wallet/index': () => WalletIndex
  /** If the user has typed in the amount, the flag is `isIos`. For a package it is `is_ios`. */
  '/wallet/createOrder': (sent: TopUp & ({ isIos: boolean } | { is_ios: boolean })) => PaymentResult | StoreOrder
  '/wallet/log': (sent: Paging & { type: WalletLogType }) => WalletLogEntry[]
  /** Whether an order was paid in the phone's store. */
  '/wallet/getOrderIsDone': (sent: { order_no: string }) => boolean
  /** Adds a top-up to the balance after the user has paid in the phone's store. */
  '/wallet/setOrderStatus': (sent: { order_no: string; status: 1; transactionIdentifier: string }) => unknown
  /** The balance in yuan. */
  '/wallet/myWallet': () => { user_money: Loose }
}

const endpoint = family<WalletPaths>()

interface ApiWalletCreateOrder {
  (sent: TopUp & ({ isIos: false } | { is_ios: false })): Promise<PaymentResult>
  (sent: TopUp & { is_ios: true }): Promise<StoreOrder>
  path: string
}

export const apiWalletIndex = endpoint('/wallet/index')
export const apiWalletCreateOrder = endpoint('/wallet/createOrder', { recordedIn: '交易记录' }) as ApiWalletCreateOrder
export const apiWalletLog = endpoint('/wallet/log')
export const apiWalletGetOrderIsDone = endpoint('/wallet/getOrderIsDone')
export const apiWalletSetOrderStatus = endpoint('/wallet/setOrderStatus', { changes: false, delay: 2000 })
export const apiWalletMyWallet = endpoint('/wallet/myWallet')
