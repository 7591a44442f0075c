import type { CouponSummary } from '@/common/api/records'
import { apiUserReceiveCoupon } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { ShownError } from '@/platform/errors'

const underWay = new Set<string>()

/**
 * Claims all copies of a coupon, and answers whether the user has them now. Who isn't signed in gets the sign-in page,
 * and a second tap claims nothing. A failure is the caller's, unless he only wants to say its message.
 */
export async function claimCoupon(
  { id, user_receive_number }: Pick<CouponSummary, 'id' | 'user_receive_number'>,
  sayFailure?: (message: string) => void,
) {
  if (!userStore().isLogin) await goLogin()
  else if (!underWay.has(String(id))) {
    underWay.add(String(id))
    try {
      await apiUserReceiveCoupon({ coupon_id: id, number: user_receive_number })
      return true
    } catch (failure) {
      if (!sayFailure || !(failure instanceof ShownError)) throw failure
      sayFailure(failure.message)
    } finally {
      underWay.delete(String(id))
    }
  }
  return false
}
