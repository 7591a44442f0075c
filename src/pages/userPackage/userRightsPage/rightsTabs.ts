import { ProductType } from '@/common/api/records'
import type { GiftProduct, MemberLevel } from '@/common/api/vipLevel'
import { isValue, listOf } from '@/common/utils/loose'

const { questionBank, liveCourse, questionSet } = ProductType

const isA = (kind: number) => (gift: GiftProduct) => isValue(gift.product_type, kind)
const ownTabs = [liveCourse, questionBank, questionSet].map(isA)

/** The code of each tab is what links name it by. The first has the level's coupons, each other one its share of the gifts. */
export const rightsTabs = [
  { name: '优惠券', code: 4 },
  { name: '课程', code: 5, holds: (gift: GiftProduct) => !ownTabs.some((isOwn) => isOwn(gift)) },
  { name: '直播课', code: 6, holds: isA(liveCourse) },
  { name: '题库', code: 51, holds: isA(questionBank) },
  { name: '题集', code: 8, holds: isA(questionSet) },
]

/** The place of the tab that a link names; the first for any other code. */
export const tabNamed = (code: unknown) =>
  Math.max(
    0,
    rightsTabs.findIndex((tab) => isValue(code, tab.code)),
  )

/** What stands below a tab. */
export function rightsBelow(place: number, level?: Pick<MemberLevel, 'coupons' | 'products'>) {
  const { holds } = rightsTabs[place]!
  return holds
    ? { coupons: [], gifts: listOf(level?.products).filter(holds) }
    : { coupons: listOf(level?.coupons), gifts: [] }
}
