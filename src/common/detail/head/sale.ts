import type { ProductDetail } from '@/common/api/productDetail'
import type { Loose } from '@/common/api/records'
import { aboveZero, asNumber, isOne, unlessEmpty } from '@/common/utils/loose'

export type Sale = NonNullable<ReturnType<typeof saleOf>>

/** Without a former price, the server sends 0. */
const unlessZero = (price?: Loose) => (aboveZero(price) ? price : undefined)

/** The current promotion of a product. A seckill comes before a discount. */
export function saleOf(product: ProductDetail) {
  if (isOne(product.is_seckill)) {
    const { detail, seckill_price: price } = unlessEmpty(product.seckill) ?? {}
    const formerPrice = unlessZero(product.original_price)
    return { isSeckill: true, label: '秒杀价', price, formerPrice, name: detail?.name, detail }
  }
  if (!isOne(product.is_discount)) return undefined
  const detail = unlessEmpty(product.discount)?.detail
  const formerPrice = unlessZero(product.specs?.[0]?.sale_price)
  return { isSeckill: false, label: '折后价', price: product.sale_price, formerPrice, name: detail?.tag, detail }
}

/** Such as "1200人学习". Undefined if the tenant hides the sales of the product. */
export function salesText(product: ProductDetail, unit: string, { cappedAbove = Infinity } = {}) {
  if (!isOne(product.goods_detail_is_show_sales_volume)) return undefined
  const count = asNumber(product.virtual_sales)
  // This is intended: with `cappedAbove` 1000, the number 1000 is still shown, and 1001 becomes "999+".
  return `${count > cappedAbove ? '999+' : count}${unit}`
}
