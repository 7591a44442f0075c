/*
 * Lists the goods that points can buy, exchanges points for them and shows the user's exchanges,
 * latest first.
 */
import type { IntegralProductPaths } from '../../src/common/api/IntegralProduct'
import { exchange, exchangeFor } from '../rules/exchanges.ts'
import { isSame, latestFirst, pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const integralProduct: Handlers<IntegralProductPaths> = {
  '/IntegralProduct/list': ({ goods_type, ...page }, { me, world }) => {
    // The result is dropped on purpose: the goods are the same for everyone, but me() refuses a
    // visitor.
    me()
    // A goods_type that is missing, empty or 0 keeps every row, since Number gives NaN or 0.
    const rows = world.pointsGoods.filter((each) => !Number(goods_type) || isSame(each.goods_type, goods_type))
    return pageOf(rows, page)
  },
  '/IntegralProduct/detail': ({ id }, { me, world }) => {
    me()
    return rowOf(world.pointsGoods, id)
  },
  '/IntegralProduct/exchange': (sent, { me, world }) => exchange(world, me(), sent),
  '/IntegralProduct/order': (page, { me }) =>
    pageOf(latestFirst(me().has.exchanged), page).map(({ id, order_no, pay_price, detail }) => ({
      id,
      order_no,
      pay_price,
      detail,
    })),
  '/IntegralProduct/orderDetail': ({ order_id }, { me }) => exchangeFor(me(), order_id),
}
