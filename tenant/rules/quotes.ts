import type { OrderLine, OrderRequest, PriceQuote } from '../../src/common/api/order'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { usableCoupons } from './coupons.ts'
import { inYuan, priceLine } from './pricing.ts'
import { Refused, rowOf } from './rows.ts'

/**
 * Finds the product and the specification that a request names, and calculates their price. Refuses specifications of
 * another product, and invalid quantities.
 */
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
 * The price of one line for everybody, without the member discount: the cart adds up these prices, and only the order
 * knows what its buyer saves. The stock doesn't matter, because the cart also shows prices of sold-out lines.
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
