import type { WalletPaths } from '../../src/common/api/wallet'
import { rechargePackages } from '../seeds/benefits.ts'
import type { Handlers } from './handlers.ts'

export const wallet: Handlers<WalletPaths> = {
  '/wallet/index': (_, { me }) => ({ user_money: me().balance ?? '0.00', list: rechargePackages }),
  '/wallet/myWallet': (_, { me }) => ({ user_money: me().balance ?? '0.00' }),
}
