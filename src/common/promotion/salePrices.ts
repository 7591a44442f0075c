import type { SeckillItem } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import type { Display, ShownPrice } from '@/common/product/productCards'
import { cannotPayOnIos } from '@/common/purchase/openOrderPage'
import { currencySign } from '@/common/store/global_store'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'

/**
 * Formats an amount of a seckill or a discount as the server sent it, also 0. It is for savings, former prices and price tags,
 * which are always shown.
 */
export function saleAmount(value: Loose | null | undefined, { isIos }: Display): ShownPrice | undefined {
  if (unlessEmpty(value) === undefined) return undefined
  return { sign: currencySign(isIos), amount: String(value) }
}

/** The price beside "去抢购". It is hidden on iOS if the tenant sells nothing there. */
export const salePrice = (value: Loose | null | undefined, display: Display) =>
  cannotPayOnIos(display) ? undefined : saleAmount(value, display)

/** The price on a seckill's card. If `sale_price` is 0, it is `price`. If that is 0, too, the card says "免费". */
export function seckillPrice(
  { sale_price, price }: Partial<Pick<SeckillItem, 'sale_price' | 'price'>>,
  display: Display,
): ShownPrice | undefined {
  const shown = salePrice(aboveZero(sale_price) ? sale_price : (price ?? sale_price), display)
  return isValue(shown?.amount, 0) ? { sign: '', amount: '免费' } : shown
}
