/*
 * Serves the paths for coupons from `world.soldCoupons` and `world.invitations`, and leaves the
 * sale itself to `sellCoupon`. An order is looked up among the user's own `couponOrders`, so the
 * id of somebody else's order doesn't lead to it.
 */
import type { ProductCouponPaths } from '../../src/common/api/productCoupon'
import { invitationFor } from '../rules/invitations.ts'
import { offerFor } from '../rules/joining.ts'
import { pageOf, rowOf } from '../rules/rows.ts'
import { searchCoupons, sellCoupon } from '../rules/soldCoupons.ts'
import type { Handlers } from './handlers.ts'

/** Coupons that are sold, and the one that users earn by inviting friends. */
export const productCoupon: Handlers<ProductCouponPaths> = {
  '/productCoupon/list': (query, { me, world }) => {
    // The search gets no user and is the same for everybody, so this call only makes sure that
    // there is one.
    me()
    return pageOf(searchCoupons(world, query), query)
  },
  '/productCoupon/detail': ({ id }, { user, world }) => ({
    ...rowOf(world.soldCoupons, id),
    vip_recommend: offerFor(world, user),
  }),
  '/productCoupon/couponCreateOrder': (sent, { me, world }) => sellCoupon(world, me(), sent),
  '/productCoupon/orderDetail': ({ id }, { me }) => rowOf(me().has.couponOrders, id),
  '/productCoupon/couponDetail': ({ id }, { user, world }) => invitationFor(world, user, id),
  // The link opens the store, which remembers who has shared it.
  '/productCoupon/shareUrl': (_, { user, origin }) =>
    `${origin}/#/pages/mainPackage/NewHomePage/NewHomePage?shareId=${user?.record.id ?? 0}`,
  '/productCoupon/createPoster': ({ id }, { world }) =>
    `/assets-server/poster/invitation-${rowOf(world.invitations, id).id}.png`,
}
