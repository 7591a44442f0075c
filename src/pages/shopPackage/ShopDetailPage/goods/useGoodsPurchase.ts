/*
 * Runs the purchase of goods through one sheet that serves two buttons. `begin` records which
 * button was tapped and opens the sheet, and `confirm` uses that mode to choose between the order
 * page and the cart. Both pass the sign-in and iOS checks, so a session that ends while the sheet
 * is open is caught before anything is ordered.
 */
import { ref, watch } from 'vue'
import type { OrderLine } from '@/common/api/order'
import type { ProductPage } from '@/common/detail/useProductPage'
import { openOrderPage, refuseOnIos } from '@/common/purchase/openOrderPage'
import { useAddToCart } from '@/common/purchase/useAddToCart'
import { usePurchaseSheet } from '@/common/purchase/usePurchaseSheet'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { asNumber } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { isRefusedOnIos, type Mode } from './purchaseRules'

export type GoodsPurchase = ReturnType<typeof useGoodsPurchase>

/** Buys goods: opens the sheet, then puts them into the cart or opens the order page. */
export function useGoodsPurchase({ product, couponId, keepCoupon }: ProductPage) {
  const user = userStore()
  const addToCart = useAddToCart()
  const sheet = usePurchaseSheet(() => product.value, keepCoupon)
  const mode = ref<Mode>('now')
  const cartCount = ref(0)

  // Each newly loaded product resets the count to the server's number, replacing what
  // `putIntoCart` had set.
  watch(product, (loaded) => (cartCount.value = asNumber(loaded?.cart_num)))

  function ifAllowed(step: () => unknown) {
    if (!user.isLogin) return goLogin()
    return isRefusedOnIos(product.value!, globalStore()) ? refuseOnIos() : step()
  }

  function buyNow(line: OrderLine) {
    // Only buying now compares the amount with the stock here: 3 pieces with a `stock_num` of '2'
    // stop with an error before the order page opens.
    if (line.number > asNumber(sheet.choice.spec.value?.stock_num)) throw new ShownError('商品库存不足')
    user.setAddress()
    return openOrderPage(line, { couponId: couponId.value, product_type: product.value!.product_type })
  }

  async function putIntoCart(line: OrderLine) {
    cartCount.value = await addToCart(line)
  }

  function begin(wanted = mode.value) {
    // A visitor's tap leads to the sign-in page and leaves the mode as it was. Without an
    // argument, `begin` keeps the last mode.
    if (user.isLogin) mode.value = wanted
    return ifAllowed(sheet.open)
  }

  const finish = (line: OrderLine) => (mode.value === 'now' ? buyNow(line) : putIntoCart(line))
  const confirm = () => sheet.confirm((line) => ifAllowed(() => finish(line)))

  // `confirm` must follow the spread, or the sheet's own `confirm` would win and skip the checks.
  return { ...sheet, mode, cartCount, begin, confirm }
}
