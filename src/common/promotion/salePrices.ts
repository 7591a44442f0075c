import type { SeckillItem } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import type { Display, ShownPrice } from '@/common/product/productCards'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'

/** An amount of a seckill or a discount as it was sent, 0 too. A saving, a former price and a price tag always show. */
export function saleAmount(value: Loose | null | undefined, { isIos }: Display): ShownPrice | undefined {
  if (unlessEmpty(value) === undefined) return undefined
  return { sign: isIos ? '' : '¥', amount: String(value) }
}

/** The price beside "去抢购", which iOS doesn't see while nothing paid is offered there. */
export const salePrice = (value: Loose | null | undefined, display: Display) =>
  display.isIos && !display.isIosPay ? undefined : saleAmount(value, display)

/** On a seckill's card the plain price stands in for a sale price of 0, and a price of 0 is a word. */
export function seckillPrice(
  { sale_price, price }: Partial<Pick<SeckillItem, 'sale_price' | 'price'>>,
  display: Display,
): ShownPrice | undefined {
  const shown = salePrice(aboveZero(sale_price) ? sale_price : (price ?? sale_price), display)
  return isValue(shown?.amount, 0) ? { sign: '', amount: '免费' } : shown
}
