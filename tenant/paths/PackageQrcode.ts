import type { PackageCouponRule, PackageQrcodePaths } from '../../src/common/api/PackageQrcode'
import { giveCoupons } from '../rules/benefits.ts'
import { isSame, Refused } from '../rules/rows.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import type { Handlers } from './handlers.ts'

const isShared = ({ type }: PackageCouponRule) => isSame(type, 2)

function claim(world: World, user: User, isMeant: (offer: PackageCouponRule) => boolean) {
  const { has } = user
  const offer = has.couponOffers.find(isMeant)
  if (!offer) throw new Refused('该礼包已领取或已失效')
  has.couponOffers = has.couponOffers.filter((each) => each !== offer)
  giveCoupons(world, user, offer.coupons)
  return { name: offer.rule_name, rule_id: offer.rule_id, order_id: offer.order_id }
}

/** The coupons of gift packages. */
export const packageQrcode: Handlers<PackageQrcodePaths> = {
  '/PackageQrcode/inflateCoupon': (_, { me }) =>
    me()
      .has.couponOffers.filter((offer) => !isShared(offer))
      .map(({ rule_name, rule_id, order_id, coupons }) => ({
        name: rule_name,
        package_qcode_id: 1,
        rule_id,
        order_id,
        coupons,
      })),
  '/PackageQrcode/getOnlyCoupon': (_, { me }) => me().has.couponOffers,
  '/PackageQrcode/recieveCoupon': ({ rule_id, order_id }, { me, world }) =>
    claim(
      world,
      me(),
      (offer) => isShared(offer) && isSame(offer.rule_id, rule_id) && isSame(offer.order_id, order_id),
    ),
  '/PackageQrcode/recieveInflateCoupon': ({ rule_id }, { me, world }) =>
    claim(world, me(), (offer) => !isShared(offer) && isSame(offer.rule_id, rule_id)),
}
