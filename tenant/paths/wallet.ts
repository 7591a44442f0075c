/*
 * Answers the wallet's requests for the user that me() returns. Balances are worked out at each
 * request, while orders and store credits are left to the top-up rules.
 */
import type { WalletPaths } from '../../src/common/api/wallet'
import { balanceOf } from '../rules/balance.ts'
import { inYuan } from '../rules/pricing.ts'
import { latestFirst, pageOf } from '../rules/rows.ts'
import { creditStoreOrder, isPaidInStore, orderTopUp } from '../rules/topUps.ts'
import type { Handlers } from './handlers.ts'

export const wallet: Handlers<WalletPaths> = {
  '/wallet/index': (_, { me, world: { rechargePackages: list } }) => ({
    user_money: inYuan(balanceOf(me())),
    list,
    product_ids: list.map(({ ios_product_id }) => ios_product_id),
  }),
  '/wallet/myWallet': (_, { me }) => ({ user_money: inYuan(balanceOf(me())) }),
  '/wallet/createOrder': (sent, { me, world }) => orderTopUp(world, me(), sent),
  '/wallet/getOrderIsDone': ({ order_no }, { me }) => isPaidInStore(me(), order_no),
  '/wallet/setOrderStatus': ({ order_no, transactionIdentifier }, { me, world }) =>
    creditStoreOrder(world, me(), order_no, transactionIdentifier),
  '/wallet/log': ({ type, ...page }, { me }) => {
    // The comparison with 0 binds tighter than ===, so under minus an amount of -44.91 gives false
    // === false and stays. Zero would count as minus too.
    const rows = me().has.balanceLog.filter(({ amount }) => type === 'all' || Number(amount) > 0 === (type === 'add'))
    return pageOf(latestFirst(rows), page)
  },
}
