import type { ProductSummary } from '@/common/api/records'
import { tagsBy, type Tag } from './productCards'
import { hasCoupon, writtenTags } from './widgetCards'

/** The tags of an exam or a clock-in product behind "券", which doesn't open a line of tags by itself. */
export const tagsWithCoupon = (product: ProductSummary): Tag[] => [
  ...(product.tags?.length && hasCoupon(product) ? [{ text: '券' }] : []),
  ...writtenTags(product),
]

/** The running promotions, as they stand before its name. */
export const promotionChips = (product: ProductSummary) =>
  tagsBy({ is_seckill: '秒杀', is_discount: '折扣' }, product).map(({ text }) => text)
