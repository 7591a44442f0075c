import type { Loose } from '@/common/api/records'
import type { Display, ShownPrice } from '@/common/product/productCards'

/** An amount of a seckill or a discount as it was sent, 0 too. A saving, a former price and a price tag always show. */
export function saleAmount(value: Loose | null | undefined, { isIos }: Display): ShownPrice | undefined {
  if (value === undefined || value === null || value === '') return undefined
  return { sign: isIos ? '' : '¥', amount: String(value) }
}

/** The price beside "去抢购", which iOS doesn't see while nothing paid is offered there. */
export const salePrice = (value: Loose | null | undefined, display: Display) =>
  display.isIos && !display.isIosPay ? undefined : saleAmount(value, display)
