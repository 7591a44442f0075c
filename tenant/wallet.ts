/*
 * Answers wallet requests with the caller's balance, or '0.00' while the account has none, and
 * adds the fixed recharge packages on the index.
 */
import type { WalletPaths } from '../src/common/api/wallet'
import type { Handlers } from './handlers.ts'

const rechargePackages = [
  { id: 1, price: 50 },
  { id: 2, price: 100 },
  { id: 3, price: '300.00' },
]

export const wallet: Handlers<WalletPaths> = {
  '/wallet/index': (_, { me }) => ({ user_money: me().balance ?? '0.00', list: rechargePackages }),
  '/wallet/myWallet': (_, { me }) => ({ user_money: me().balance ?? '0.00' }),
}
