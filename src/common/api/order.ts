import { family, type Untyped } from './endpoint'

export interface OrderPaths {
  '/order/sure': Untyped
  '/order/calcPrice': Untyped
  '/order/checkNumber': Untyped
  '/order/payAgainOrder': Untyped
  '/order/create': Untyped
}

const endpoint = family<OrderPaths>()

export const apiOrderSure = endpoint('/order/sure')
export const apiOrderCalcPrice = endpoint('/order/calcPrice')
export const apiOrderCheckNumber = endpoint('/order/checkNumber', { delay: 2000 })
export const apiOrderPayAgainOrder = endpoint('/order/payAgainOrder', { delay: 2000 })
export const apiOrderCreate = endpoint('/order/create', { delay: 2000 })
