import { family } from './endpoint'
import type { GrantedCoupon, Loose, Maybe, Paging, PaymentResult, PayType } from './records'

/** An amount to top up the wallet with, and what comes along. */
export interface RechargePackage {
  id: number
  price: Loose
  /** The product of the phone's store that is bought for it on iOS. */
  ios_product_id: string
  /** 1 for one that the tenant recommends. */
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

/** The order of a top-up that is paid through the phone's store, which is told its number. */
export interface StoreOrder extends Omit<PaymentResult, 'payment'> {
  payment: { order_no: string }
}

interface TopUp {
  price: Loose
  share_id: Loose
  pay_type: PayType
  isgzh: 0
}

/** Which movements of the balance are asked for: all, those in or those out. */
export type WalletLogType = 'all' | 'add' | 'minus'

/** A movement of the balance. */
export interface WalletLogEntry {
  remark: string
  /** Below 0 for money out. */
  amount: Loose
  create_time: string
}

export interface WalletPaths {
  '/wallet/index': () => WalletIndex
  /** The flag of an amount of one's own is called `isIos`, that of a package `is_ios`. */
  '/wallet/createOrder': (sent: TopUp & ({ isIos: boolean } | { is_ios: boolean })) => PaymentResult | StoreOrder
  '/wallet/log': (sent: Paging & { type: WalletLogType }) => WalletLogEntry[]
  /** Whether an order was paid through the phone's store. */
  '/wallet/getOrderIsDone': (sent: { order_no: string }) => boolean
  /** Credits a top-up that the phone's store was paid for. */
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
export const apiWalletSetOrderStatus = endpoint('/wallet/setOrderStatus', { delay: 2000 })
export const apiWalletMyWallet = endpoint('/wallet/myWallet')
