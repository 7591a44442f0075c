import { family, type Untyped } from './endpoint'

export interface CartPaths {
  '/cart/addcart': Untyped
  '/cart/list': Untyped
  '/cart/removeCart': Untyped
}

const endpoint = family<CartPaths>()

export const apiCartAddcart = endpoint('/cart/addcart', { delay: 2000 })
export const apiCartList = endpoint('/cart/list')
export const apiCartRemoveCart = endpoint('/cart/removeCart')
