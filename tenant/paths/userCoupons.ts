import type { UserPaths } from '../../src/common/api/user'
import { asOfToday, claimCoupon } from '../rules/coupons.ts'
import { redeem } from '../rules/redeeming.ts'
import { pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** The user's coupons and redeem codes. */
export const userCoupons: Handlers<UserPaths> = {
  '/user/myCoupon': ({ status, ...page }, { me }) => {
    const rows = me()
      .has.coupons.map(asOfToday)
      .filter(({ tab_type }) => tab_type === status)
    return pageOf(rows, page)
  },
  '/user/receiveCoupon': ({ coupon_id }, { me, world }) => claimCoupon(world, me(), coupon_id),
  '/user/markingCode': ({ code }, { me, world }) => redeem(world, me(), code),
  '/user/codeLog': ({ type, ...page }, { me }) => {
    const rows = me().has.redeemed.filter((row) => row.type === type)
    // the app expects the keys of all three kinds in each row
    return pageOf(rows, page).map((row) => ({ course: null, card: null, level: null, ...row }))
  },
}
