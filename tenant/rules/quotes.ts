import type { OrderLine, OrderRequest, PriceQuote } from '../../src/common/api/order'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { usableCoupons } from './coupons.ts'
import { inYuan, priceLine } from './pricing.ts'
import { Refused, rowOf } from './rows.ts'

/** What a request names by ids, with its price. Refuses another product's specification, and what is no number of pieces. */
export function lineOf(
  { catalogue }: World,
  { product_id, attr_id, number }: Pick<OrderRequest, 'product_id' | 'attr_id' | 'number'>,
) {
  const ware = rowOf(catalogue, product_id)
  const spec = rowOf(ware.specs, attr_id)
  const pieces = Number(number)
  if (!Number.isSafeInteger(pieces) || pieces < 1) throw new Refused('请输入正确的购买数量')
  return { ware, product: ware.product, spec, pieces, ...priceLine(spec, ware, pieces) }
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
 * It is what everybody pays: a cart adds up its lines, and only an order knows what its buyer saves on all of them.
 */
export function quote(world: World, user: User, line: OrderLine): PriceQuote {
  const asked = lineOf(world, line)
  const { full, due, spec } = asked
  return {
    priceData: { price: inYuan(full), payAmount: inYuan(due), discountAmount: inYuan(full - due) },
    user_coupon: usableCoupons(user, [asked]),
    ...(spec.contents && contentsOf(world, spec.contents)),
  }
}
