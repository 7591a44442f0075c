import type { CartLine } from '../../src/common/api/cart'
import type { OrderLine } from '../../src/common/api/order'
import type { CartEntry } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { amountOf, unitPrice } from './pricing.ts'
import { lineOf } from './quotes.ts'
import { Refused, rowOf } from './rows.ts'

const cartGoods = 1

export const piecesInCart = (user?: User) => user?.has.cart.reduce((sum, { number }) => sum + number, 0) ?? 0

export function cartLineOf({ catalogue, stock }: World, { id, product_id, spec_id, number }: CartEntry): CartLine {
  const ware = rowOf(catalogue, product_id)
  const spec = rowOf(ware.specs, spec_id)
  return {
    id,
    number,
    spec_id,
    gid: product_id,
    product: ware.product,
    specs: [{ name: spec.name, sale_price: amountOf(unitPrice(spec, ware)), stock_num: stock.get(spec_id) }],
    gift: ware.gifts.map((gift) => rowOf(catalogue, gift).product),
  }
}

/** Refuses more pieces than there are in stock. Only goods have a stock. `name` tells the user which product is meant. */
export function checkStock({ stock }: World, spec_id: number, pieces: number, name = '') {
  const left = stock.get(spec_id) ?? Infinity
  if (pieces > left) throw new Refused(left ? `${name}库存不足，最多可购买${left}件` : `${name || '该商品'}已售罄`)
}

/** Refuses pieces that can't be added to the cart. The pieces that are already in the cart count against the stock. */
export function checkAddition(world: World, { has }: User, line: OrderLine) {
  const { ware, spec, pieces } = lineOf(world, line)
  if (ware.product.product_type !== cartGoods) throw new Refused('该商品不能加入购物车')
  const entry = has.cart.find(({ spec_id }) => spec_id === spec.id)
  checkStock(world, spec.id, (entry?.number ?? 0) + pieces)
  return { ware, spec, pieces, entry }
}

export function addToCart(world: World, user: User, line: OrderLine) {
  const { ware, spec, pieces, entry } = checkAddition(world, user, line)
  if (entry) entry.number += pieces
  else user.has.cart.unshift({ id: world.newId(), product_id: ware.id, spec_id: spec.id, number: pieces })
}

/** Checks the stock only when the quantity rises. Otherwise users couldn't lower a line that exceeds the stock. */
export function setQuantity(world: World, entry: CartEntry, number: number) {
  const { pieces } = lineOf(world, { product_id: entry.product_id, attr_id: entry.spec_id, number })
  if (pieces > entry.number) checkStock(world, entry.spec_id, pieces)
  entry.number = pieces
}
