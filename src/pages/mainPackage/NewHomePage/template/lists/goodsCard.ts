import { ProductType, type ProductSummary } from '@/common/api/records'
import { hotIcon } from '@/common/product/countIcons'
import type { Display } from '@/common/product/productCards'
import { capped, widgetPrice } from '@/common/product/widgetCards'
import { isValue } from '@/common/utils/loose'
import type { Layout } from './listStyle'

const isGoods = ({ product_type }: ProductSummary) => isValue(product_type, ProductType.cartGoods)

export function goodsPictureSize(product: ProductSummary, layout: Layout) {
  const inRow = isGoods(product) ? 'h-220 w-220' : 'h-168 w-300'
  return { large: 'h-710', columns: 'h-340', three: 'h-220', rows: inRow, sideways: 'h-138', tabs: inRow }[layout]
}

/** The props of `CardFoot` for a card of the goods widget. */
export function goodsFoot(product: ProductSummary, layout: Layout, display: Display) {
  const sales = capped(product.virtual_sales)
  const foot: { icon?: string; count: string; priceFirst?: boolean } = {
    large: { icon: hotIcon, count: `销量${sales}`, priceFirst: true },
    columns: { count: `销量${sales}`, priceFirst: true },
    three: { count: sales },
    rows: { count: `销量：${sales}`, priceFirst: true },
    sideways: { count: sales },
    tabs: isGoods(product) ? { count: `销量：${sales}` } : { icon: hotIcon, count: `${sales}人学习` },
  }[layout]
  return { ...foot, price: widgetPrice(layout === 'rows' ? 'goodsRow' : 'goods', product, display) }
}
