import { family, type Untyped } from './endpoint'
import type { CouponSummary, Loose, Paging, ProductSummary } from './records'

export interface IntegralProductSummary extends Partial<Pick<ProductSummary, 'product_type' | 'product_type_name'>> {
  id: number
  name: string
  img: string
  /** 1 goods, 2 a coupon, 3 a course, 4 a membership. */
  goods_type: Loose
  /** Its price in points. */
  integral: Loose
  stock_num: Loose
  coupon?: Pick<CouponSummary, 'discount_type' | 'discount_amount'>
  /** How long a membership lasts. */
  level_time_str?: string
}

export interface IntegralProductPaths {
  /** A `goods_type` of 0, or none, stands for all. */
  '/IntegralProduct/list': (sent: Paging & { goods_type?: Loose }) => IntegralProductSummary[]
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
