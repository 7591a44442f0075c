import type { OrderLine, PriceQuote } from '../../src/common/api/order'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { usableCoupons } from './coupons.ts'
import { priceLine, toYuan } from './pricing.ts'
import { Refused, rowOf } from './rows.ts'

/** What a request names by ids. Refuses a specification of another product, and what is no number of pieces. */
export function lineOf({ catalogue }: World, { product_id, attr_id, number }: OrderLine) {
  const ware = rowOf(catalogue, product_id)
  const spec = rowOf(ware.specs, attr_id)
  const pieces = Number(number)
  if (!Number.isSafeInteger(pieces) || pieces < 1) throw new Refused('请输入正确的购买数量')
  return { ware, spec, pieces }
}

function contentsOf({ catalogue }: World, ids: number[]) {
  const products = ids
    .map((id) => rowOf(catalogue, id))
    .map(({ product, specs }) => ({ ...product, attr_name: specs[0].name }))
  const kinds = new Map(products.map((each) => [each.product_type, each.product_type_name]))
  return {
    detail_specs: products.map((product) => ({ product })),
    product_types: [...kinds].map(([type, title]) => ({ type, title })),
  }
}

/**
 * Stock plays no part: a cart asks the price of a sold-out line too.
 * Coupons are named but not taken off, for a cart adds up its lines and an order takes one coupon for all of them.
 */
export function quote(world: World, user: User, line: OrderLine): PriceQuote {
  const { ware, spec, pieces } = lineOf(world, line)
  const { full, due } = priceLine(spec, ware, pieces)
  const written = (fen: number) => toYuan(fen).toFixed(2)
  return {
    priceData: { price: written(full), payAmount: written(due), discountAmount: written(full - due) },
    user_coupon: usableCoupons(world, user, ware, due),
    ...(spec.contents && contentsOf(world, spec.contents)),
  }
}
