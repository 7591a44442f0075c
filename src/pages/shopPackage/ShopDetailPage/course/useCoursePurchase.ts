/*
 * Connects the purchase sheet to the sign-in check, the iOS refusal and the order page. The same
 * gate runs when the sheet opens and again when the user confirms, reading the stores afresh each
 * time.
 */
import type { OrderLine } from '@/common/api/order'
import type { ProductPage } from '@/common/detail/useProductPage'
import { openOrderPage, refuseOnIos } from '@/common/purchase/openOrderPage'
import { usePurchaseSheet } from '@/common/purchase/usePurchaseSheet'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { isRefusedOnIos, isFree, orderType } from './courseRules'

/** Buys a course: opens the sheet, then the order page. If the course is free, the user gets it without an order. */
export function useCoursePurchase({ product, couponId, keepCoupon, claimFree }: ProductPage) {
  const user = userStore()
  const sheet = usePurchaseSheet(() => product.value, keepCoupon)
  const { spec, quote } = sheet.choice

  function ifAllowed(goOn: () => unknown) {
    if (!user.isLogin) return goLogin()
    return isRefusedOnIos(globalStore()) ? refuseOnIos() : goOn()
  }

  function take(line: OrderLine) {
    // A free course ends here, so neither the address nor the order page is touched.
    if (isFree(spec.value!)) return claimFree()
    user.setAddress()
    return openOrderPage(line, { couponId: couponId.value, product_type: orderType(product.value!, quote.value) })
  }

  return {
    sheet,
    start: () => ifAllowed(sheet.open),
    // The gate wraps `take`, so nothing is claimed or ordered for a signed-out or refused user.
    finish: () => sheet.confirm((line) => ifAllowed(() => take(line))),
  }
}
