/*
 * Builds the invitation page from the invitation's own row, the visitor's invited friends and a
 * log of other users' rewards. It works without a user too: the count is then 0 and the mobile
 * number empty.
 */
import type { CouponInviteDetail } from '../../src/common/api/productCoupon'
import type { Loose } from '../../src/common/api/records'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { rowOf } from './rows.ts'

/** What the user gets for inviting friends, and what other users have got. */
export function invitationFor({ invitations, users }: World, user: User | undefined, id: Loose): CouponInviteDetail {
  const invitation = rowOf(invitations, id)
  const { discount_amount } = invitation
  // Leaves out users who have invited nobody. Without a visitor, no inviter is excluded.
  const rewarded = users.filter((each) => each !== user && each.has.invited.length)
  return {
    ...invitation,
    sharenum: user?.has.invited.length ?? 0,
    logs: rewarded.map((each) => {
      // The reward is computed here: 3 friends at 5 yuan make 15.
      const { length } = each.has.invited
      return { ...publicProfileOf(each), remark: `邀请${length}位好友，获得${length * Number(discount_amount)}元红包` }
    }),
    isLogin: Number(!!user),
    mobile: user?.record.mobile ?? '',
  }
}
