import type { ProductDetail } from '@/common/api/productDetail'
import { isOne } from '@/common/utils/loose'

export type Sale = NonNullable<ReturnType<typeof saleOf>>

/** The promotion that runs on a product. A seckill goes before a discount. */
export function saleOf({ is_seckill, seckill, is_discount, discount, sale_price }: ProductDetail) {
  if (isOne(is_seckill)) {
    const { detail, seckill_price } = seckill ?? {}
    return { isSeckill: true, label: '秒杀价', price: seckill_price, name: detail?.name, detail }
  }
  if (!isOne(is_discount)) return undefined
  return { isSeckill: false, label: '折后价', price: sale_price, name: discount?.detail?.tag, detail: discount?.detail }
}

/** "1200人学习", unless the tenant keeps the product's sales to itself. */
export function salesText(product: ProductDetail, unit: string, { cappedAbove = Infinity } = {}) {
  if (!isOne(product.goods_detail_is_show_sales_volume)) return undefined
  const count = Number(product.virtual_sales) || 0
  return `${count > cappedAbove ? '999+' : count}${unit}`
}
