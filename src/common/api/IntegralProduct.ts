import { family, type Untyped } from './endpoint'

export interface IntegralProductPaths {
  '/IntegralProduct/list': Untyped
  '/IntegralProduct/detail': Untyped
  '/IntegralProduct/order': Untyped
  '/IntegralProduct/exchange': Untyped
  '/IntegralProduct/orderDetail': Untyped
}

const endpoint = family<IntegralProductPaths>()

export const apiIntegralProductList = endpoint('/IntegralProduct/list')
export const apiIntegralProductDetail = endpoint('/IntegralProduct/detail')
export const apiIntegralProductOrder = endpoint('/IntegralProduct/order')
export const apiIntegralProductExchange = endpoint('/IntegralProduct/exchange')
export const apiIntegralProductOrderDetail = endpoint('/IntegralProduct/orderDetail')
