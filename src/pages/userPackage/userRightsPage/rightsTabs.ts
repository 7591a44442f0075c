import { ProductType } from '@/common/api/records'
import type { GiftProduct, MemberLevel } from '@/common/api/vipLevel'
import { isValue, listOf } from '@/common/utils/loose'

const { questionBank, liveCourse, questionSet } = ProductType

const isA = (kind: number) => (gift: GiftProduct) => isValue(gift.product_type, kind)
const ownTabs = [liveCourse, questionBank, questionSet].map(isA)

/**
 * Links name a tab by its code. The first tab has the coupons of the member level. The other tabs have its gifts, each tab other
 * types of products.
 */
export const rightsTabs = [
  { name: '优惠券', code: 4 },
  { name: '课程', code: 5, holds: (gift: GiftProduct) => !ownTabs.some((isOwn) => isOwn(gift)) },
  { name: '直播课', code: 6, holds: isA(liveCourse) },
  { name: '题库', code: 51, holds: isA(questionBank) },
  { name: '题集', code: 8, holds: isA(questionSet) },
]

/** The position of the tab that a link names. Other codes open the first tab. */
export const tabNamed = (code: unknown) =>
  Math.max(
    0,
    rightsTabs.findIndex((tab) => isValue(code, tab.code)),
  )

/** The coupons or the gifts that a tab shows. */
export function rightsBelow(place: number, level?: Pick<MemberLevel, 'coupons' | 'products'>) {
  const { holds } = rightsTabs[place]!
  return holds
    ? { coupons: [], gifts: listOf(level?.products).filter(holds) }
    : { coupons: listOf(level?.coupons), gifts: [] }
}
