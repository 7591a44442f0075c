import type { UserPaths } from '../../src/common/api/user'
import { commissionOn, commissionRate, incomeOf, withdraw } from '../rules/income.ts'
import { isSame, latestFirst, pageOf, Refused } from '../rules/rows.ts'
import { products } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

/** Points, and what users earn when they share products. */
export const userBenefits: Handlers<UserPaths> = {
  '/user/integralLog': ({ type, ...page }, { me }) => {
    const rows = me().has.points.filter((row) => row.type === type)
    return pageOf(latestFirst(rows), page)
  },

  '/user/sharerUserApply': (_, { me }) => {
    if (me().isSharer) throw new Refused('您已提交过申请')
    me().isSharer = true
  },
  '/user/myPromotion': ({ product_type }, { me }) => {
    me()
    const rows = products.filter((product) => isSame(product.product_type, product_type) && +product.sale_price)
    return rows.map((product) => ({ ...product, share_rate: commissionRate, share_money: commissionOn(product) }))
  },
  '/user/incomeIndex': (_, { me }) => incomeOf(me()),
  '/user/incomeLog': (page, { me }) => pageOf(latestFirst(me().has.income), page),
  '/user/incomeWithdrawalLog': (page, { me }) => pageOf(latestFirst(me().has.withdrawals), page),
  '/user/incomeWithdrawal': (sent, { me, world }) => withdraw(world, me(), sent),
}
