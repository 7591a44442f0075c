/*
 * Swaps a user's points for a coupon, membership days or a product, and shows past exchanges.
 * `exchange` checks the request, hands over the goods through `give`, then lowers the stock,
 * records the exchange and books the points. The record also counts towards the limit per user in
 * later calls, and `exchangeFor` reads it.
 */
import type { IntegralOrderDetail, IntegralProductPaths } from '../../src/common/api/IntegralProduct'
import type { Loose } from '../../src/common/api/records'
import { OrderStatus } from '../../src/common/api/statuses.ts'
import type { PointsGoods } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { giveCoupons } from './benefits.ts'
import { now } from './dates.ts'
import { giveOrder } from './delivery.ts'
import { join } from './membership.ts'
import { orderNumber } from './orders.ts'
import { bookPoints, pointsOf } from './points.ts'
import { wareOf } from './products.ts'
import { Refused, rowOf } from './rows.ts'

type Wish = Parameters<IntegralProductPaths['/IntegralProduct/exchange']>[0]

/** Gives what the user has chosen. Returns the shop order if it is a product. */
function give(
  world: World,
  user: User,
  { goods_type, gives, days = 0 }: PointsGoods,
  num: number,
  address_id: Wish['address_id'],
) {
  // The type decides what `gives` identifies: a coupon for 2, a level for 4, a product otherwise.
  // Days multiply by pieces, so 2 pieces of 30 days join for 60.
  if (Number(goods_type) === 2) {
    // Use another coupon id. Otherwise the user couldn't claim the same coupon in the coupon centre.
    const coupon = { ...rowOf(world.coupons, gives), id: 1600 + gives }
    giveCoupons(world, user, [{ num, detail: coupon }])
  } else if (Number(goods_type) === 4) join(user, gives, days * num)
  else {
    const { product, specs } = wareOf(world, gives)
    return giveOrder(world, user, { product, spec: specs[0], num }, address_id)
  }
}

/** A line of an exchange. */
export const exchangeLine = ({ id, img, name, integral }: PointsGoods, num: number) => ({
  id,
  img,
  product_name: name,
  price: integral * num,
  num,
})

const piecesOf = ({ has }: User, item: number) =>
  has.exchanged
    .flatMap(({ detail }) => detail)
    .filter(({ id }) => id === item)
    .reduce((sum, { num }) => sum + Number(num), 0)

export function exchange(world: World, user: User, { id, number, address_id }: Wish) {
  const goods = rowOf(world.pointsGoods, id)
  const { name, integral, stock_num, exchange_limit } = goods
  const pieces = Number(number)

  // Also stops NaN, fractions and negative numbers, which would raise the stock below.
  if (!Number.isSafeInteger(pieces) || pieces < 1) throw new Refused('请输入正确的兑换数量')
  if (pieces > stock_num) throw new Refused('商品库存不足')
  // A limit of 0 means no limit. With a limit of 3 and 2 pieces from earlier exchanges, 1 more
  // passes and 2 are refused.
  if (exchange_limit && piecesOf(user, goods.id) + pieces > exchange_limit)
    throw new Refused(`每人限兑${exchange_limit}件`)
  if (integral * pieces > pointsOf(user)) throw new Refused('积分不足')

  // Must follow all checks and precede the bookkeeping: if it throws, stock, history and points
  // are unchanged here.
  const parcel = give(world, user, goods, pieces, address_id)
  // A product's exchange shares the id of its shop order. Coupons and memberships have no order,
  // so they need a new id.
  const orderId = parcel?.id ?? world.newId()
  goods.stock_num -= pieces
  user.has.exchanged.unshift({
    id: orderId,
    order_no: orderNumber(orderId),
    create_time: now(),
    pay_price: integral * pieces,
    detail: [exchangeLine(goods, pieces)],
    parcel,
  })
  bookPoints(user, 'minus', integral * pieces, '积分兑换', `兑换${name}`)
}

/** An exchange as its own page shows it. If nothing has to be shipped, it has no parcel and is done at once. */
export function exchangeFor({ has }: User, id: Loose): IntegralOrderDetail {
  const { order_no, create_time, detail, parcel } = rowOf(has.exchanged, id)
  // Without a parcel, the status falls back to done and the shipping fields stay undefined.
  const { status = OrderStatus.done, user_address, express_info, send_time } = parcel ?? {}
  const facts = { order_no, create_time, detail, status, user_address }
  return express_info ? { ...facts, express_info, shipping_time: String(send_time) } : facts
}
