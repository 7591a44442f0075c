import type { PackageQrcodePaths } from '../../src/common/api/PackageQrcode'
import { claimFriendsGift, claimThanks, exchangeOrder, offersFor, sharedBy } from '../rules/giftPackages.ts'
import { rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** Gift packages, and their coupons that users share with friends. */
export const packageQrcode: Handlers<PackageQrcodePaths> = {
  '/PackageQrcode/index': ({ packge_id }, { world }) => rowOf(world.giftPackages, packge_id),
  '/PackageQrcode/exchange': (sent, { me, world }) => exchangeOrder(world, me(), sent),
  '/PackageQrcode/inflateCoupon': (_, { me, world }) => sharedBy(world, me()),
  '/PackageQrcode/getOnlyCoupon': (sent, { me, world }) => offersFor(world, me(), sent),
  '/PackageQrcode/recieveCoupon': (sent, { me, world }) => claimFriendsGift(world, me(), sent),
  '/PackageQrcode/recieveInflateCoupon': (sent, { me, world }) => claimThanks(world, me(), sent),
}
