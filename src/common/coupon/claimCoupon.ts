import type { CouponSummary } from '@/common/api/records'
import { apiUserReceiveCoupon } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { ShownError } from '@/platform/errors'

const underWay = new Set<string>()

/**
 * Claims all copies of a coupon, and returns whether the user has them now. If the user is signed out, it opens the sign-in page.
 * A second tap does nothing while the first claim is under way. If the claim fails, `sayFailure` gets the error. Without
 * `sayFailure`, the promise rejects.
 */
export async function claimCoupon(
  { id, user_receive_number }: Pick<CouponSummary, 'id' | 'user_receive_number'>,
  sayFailure?: (failure: ShownError) => void,
) {
  if (!userStore().isLogin) await goLogin()
  else if (!underWay.has(String(id))) {
    underWay.add(String(id))
    try {
      await apiUserReceiveCoupon({ coupon_id: id, number: user_receive_number })
      return true
    } catch (failure) {
      if (!sayFailure || !(failure instanceof ShownError)) throw failure
      sayFailure(failure)
    } finally {
      underWay.delete(String(id))
    }
  }
  return false
}
