import type { ProductDetail } from '@/common/api/productDetail'
import { ProductType } from '@/common/api/records'
import { saleOf } from '@/common/detail/head/sale'
import { cannotPayOnIos } from '@/common/purchase/openOrderPage'
import { aboveZero, isValue, listOf } from '@/common/utils/loose'

/** What the sheet's button does: put the goods into the cart, or open the order page. */
export type Mode = 'cart' | 'now'

export const modeTexts: Record<Mode, string> = { cart: '加入购物车', now: '立即购买' }

interface PurchaseButton {
  mode: Mode
  text: string
  isSoldOut?: boolean
}

const pair = (isSoldOut: boolean) =>
  (['cart', 'now'] as const).map((mode) => ({ mode, text: modeTexts[mode], isSoldOut }))

/** The bar's buttons. Only the pair of buttons for a signed-in user depends on the stock. */
export function purchaseButtons(product: ProductDetail, isLogin: boolean): PurchaseButton[] {
  if (!isLogin) return pair(false)
  if (saleOf(product)) return [{ mode: 'now', text: '立即抢购' }]
  if (isValue(product.product_type, ProductType.goods)) return [{ mode: 'now', text: modeTexts.now }]
  return pair(!listOf(product.specs).some(({ stock_num }) => aboveZero(stock_num)))
}

/** Without payments on iOS, the user can still buy goods, but not cart goods that are free. This is intended. */
export const isRefusedOnIos = (product: ProductDetail, device: { isIos: boolean; isIosPay: boolean }) =>
  cannotPayOnIos(device) && isValue(product.product_type, ProductType.cartGoods) && !aboveZero(product.sale_price)
