import { family } from './endpoint'
import type { Loose, ProductSpec, ProductSummary } from './records'

export interface CartLine {
  id: number
  number: Loose
  spec_id: Loose
  /** The product's id. */
  gid: Loose
  product: Pick<ProductSummary, 'id' | 'name' | 'img' | 'multi_item_discount'>
  /** The first one is the specification of this line. */
  specs: Pick<ProductSpec, 'name' | 'sale_price' | 'stock_num'>[]
  gift?: { img: string }[]
  /** The highest number that "+" reaches in the quantity dialog. */
  quantity?: Loose
}

export interface CartPaths {
  /** Adds pieces of a specification, or sets the quantity of a line. Returns how many pieces are in the cart then. */
  '/cart/addcart': (sent: { number: number } & ({ spec_id: Loose; product_id: Loose } | { cart_id: Loose })) => {
    number: Loose
  }
  '/cart/list': () => CartLine[]
  /** The ids are joined by commas. */
  '/cart/removeCart': (sent: { cart_ids: string }) => unknown
}

const endpoint = family<CartPaths>()

export const apiCartAddcart = endpoint('/cart/addcart', { changes: true, delay: 2000 })
export const apiCartList = endpoint('/cart/list')
export const apiCartRemoveCart = endpoint('/cart/removeCart', { changes: true })
