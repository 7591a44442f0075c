import type { ProductDetail } from '@/common/api/productDetail'
import type { ProductPage } from '@/common/detail/useProductPage'
import { openOrderPage } from '@/common/purchase/openOrderPage'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { aboveZero, isFreePrice, listOf, unlessEmpty } from '@/common/utils/loose'

/** Buys an exam or a clock-in product, which leaves nothing to choose. What costs nothing is claimed. */
export function buyAtOnce({ product, couponId, claimFree }: ProductPage) {
  if (!userStore().isLogin) return goLogin()
  const { id, product_type, sale_price, specs } = product.value!
  if (isFreePrice(sale_price)) return claimFree()
  const line = { attr_id: listOf(specs)[0]?.id ?? 0, number: 1, product_id: id }
  return openOrderPage(line, { product_type, couponId: couponId.value })
}

/** What its button says, to who doesn't own it. */
export function buyText(
  { sale_price, coupon }: Pick<ProductDetail, 'sale_price' | 'coupon'>,
  isLogin: boolean,
  yuan: string,
) {
  if (!isLogin) return '立即购买'
  if (isFreePrice(sale_price)) return '免费领取'
  return `立即购买${aboveZero(unlessEmpty(coupon)?.id) ? '(券后)' : ''}${yuan} ${sale_price}`
}
