import type { ProductSummary } from '@/common/api/records'
import { tagsBy, type Tag } from './productCards'
import { hasCoupon, writtenTags } from './widgetCards'

/** The tags of an exam or a clock-in product. If it has a coupon, "券" comes first, but only together with other tags. */
export const tagsWithCoupon = (product: ProductSummary): Tag[] => [
  ...(product.tags?.length && hasCoupon(product) ? [{ text: '券' }] : []),
  ...writtenTags(product),
]

/** The current promotions, as words that come before the product's name. */
export const promotionChips = (product: ProductSummary) =>
  tagsBy({ is_seckill: '秒杀', is_discount: '折扣' }, product).map(({ text }) => text)
