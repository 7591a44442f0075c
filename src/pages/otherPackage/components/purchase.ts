import type { ProductDetail } from '@/common/api/productDetail'
import type { ProductPage } from '@/common/detail/useProductPage'
import { openOrderPage } from '@/common/purchase/openOrderPage'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { aboveZero, isFreePrice, listOf, unlessEmpty } from '@/common/utils/loose'

/** Buys an exam or a clock-in product. There are no options to choose, so this opens the order page, or claims a free product. */
export function buyAtOnce({ product, couponId, claimFree }: ProductPage) {
  if (!userStore().isLogin) return goLogin()
  const { id, product_type, sale_price, specs } = product.value!
  if (isFreePrice(sale_price)) return claimFree()
  const line = { attr_id: listOf(specs)[0]?.id ?? 0, number: 1, product_id: id }
  return openOrderPage(line, { product_type, couponId: couponId.value })
}

/** The text of the buy button, for a user who doesn't own the product. */
export function buyText(
  { sale_price, coupon }: Pick<ProductDetail, 'sale_price' | 'coupon'>,
  isLogin: boolean,
  yuan: string,
) {
  if (!isLogin) return '立即购买'
  if (isFreePrice(sale_price)) return '免费领取'
  return `立即购买${aboveZero(unlessEmpty(coupon)?.id) ? '(券后)' : ''}${yuan} ${sale_price}`
}
