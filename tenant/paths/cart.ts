/*
 * Answers the cart requests from the calling user's own cart, and refuses a removal that names no
 * entries.
 */
import type { CartPaths } from '../../src/common/api/cart'
import { addToCart, cartLineOf, piecesInCart, setQuantity } from '../rules/carts.ts'
import { isAmong, Refused, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const cart: Handlers<CartPaths> = {
  '/cart/list': (_, { me, world }) => me().has.cart.map((entry) => cartLineOf(world, entry)),
  '/cart/addcart': (sent, { me, world }) => {
    // A cart_id means that an existing entry gets a new quantity. Without one, the spec_id is
    // passed on as the attr_id of the piece to add.
    if ('cart_id' in sent) setQuantity(world, rowOf(me().has.cart, sent.cart_id), sent.number)
    else addToCart(world, me(), { ...sent, attr_id: sent.spec_id })
    return { number: piecesInCart(me()) }
  },
  '/cart/removeCart': ({ cart_ids }, { me }) => {
    const { has } = me()
    if (!cart_ids) throw new Refused('请选择要删除的商品')
    has.cart = has.cart.filter(({ id }) => !isAmong(id, cart_ids))
  },
}
