import type { ProductCouponPaths } from '../../src/common/api/productCoupon'
import { rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** Coupons that are sold. */
export const productCoupon: Handlers<ProductCouponPaths> = {
  '/productCoupon/orderDetail': ({ id }, { me }) => rowOf(me().has.couponOrders, id),
}
