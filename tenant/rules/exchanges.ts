import type { IntegralProductPaths } from '../../src/common/api/IntegralProduct'
import type { PointsGoods } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { giveCoupons } from './benefits.ts'
import { giveOrder } from './delivery.ts'
import { join } from './membership.ts'
import { bookPoints, pointsOf } from './points.ts'
import { wareOf } from './products.ts'
import { Refused, rowOf } from './rows.ts'

type Wish = Parameters<IntegralProductPaths['/IntegralProduct/exchange']>[0]

function give(
  world: World,
  user: User,
  { goods_type, gives, days = 0 }: PointsGoods,
  num: number,
  address_id: Wish['address_id'],
) {
  if (Number(goods_type) === 2) {
    giveCoupons(world, user, [{ num, detail: rowOf(world.coupons, gives) }])
  } else if (Number(goods_type) === 4) join(user, gives, days * num)
  else {
    const { product, specs } = wareOf(world, gives)
    giveOrder(world, user, { product, spec: specs[0], num }, address_id)
  }
}

/** Gives so many pieces of something for points. */
export function exchange(world: World, user: User, { id, number, address_id }: Wish) {
  const goods = rowOf(world.pointsGoods, id)
  const { name, integral, stock_num, exchange_limit } = goods
  const pieces = Number(number)
  const had = user.has.exchanged.filter(({ item }) => item === goods.id).reduce((sum, row) => sum + row.pieces, 0)

  if (!Number.isSafeInteger(pieces) || pieces < 1) throw new Refused('请输入正确的兑换数量')
  if (pieces > stock_num) throw new Refused('商品库存不足')
  if (exchange_limit && had + pieces > exchange_limit) throw new Refused(`每人限兑${exchange_limit}件`)
  if (integral * pieces > pointsOf(user)) throw new Refused('积分不足')

  give(world, user, goods, pieces, address_id)
  goods.stock_num -= pieces
  user.has.exchanged.push({ item: goods.id, pieces })
  bookPoints(user, 'minus', integral * pieces, '积分兑换', name)
}
