/*
 * Answers the request for a coupon's poster as the asking user sees it.
 */
import type { CouponPaths } from '../../src/common/api/coupon'
import { posterOf } from '../rules/coupons.ts'
import type { Handlers } from './handlers.ts'

export const coupon: Handlers<CouponPaths> = {
  '/coupon/poster': ({ coupon_id }, { user, world }) => posterOf(world, user, coupon_id),
}
