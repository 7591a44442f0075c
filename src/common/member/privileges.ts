import type { MemberLevel } from '@/common/api/vipLevel'
import { aboveZero, asNumber, isOne, listOf } from '@/common/utils/loose'
import { settings } from '@/settings'

/** A kind of privilege. Pages name it by its `levelval` in their addresses. */
export interface LevelPrivilege {
  levelval: string
  label: string
  picture: string
}

type Given = [kind: LevelPrivilege, isGiven: (level: MemberLevel) => boolean]

const privilege = (levelval: string, label: string, picture: string): LevelPrivilege => ({
  levelval,
  label,
  picture: `${settings.assetServer}frontweb/common/user/${picture}.png`,
})

const prices: Given[] = [
  [privilege('discount', '会员折扣', 'u-level-01'), ({ discount }) => asNumber(discount) !== 0],
  [privilege('shipping', '包邮', 'u-level-02'), ({ is_free_shipping }) => isOne(is_free_shipping)],
]

/** The privileges in the question banks, by the server's codes. */
const practice: Record<string, LevelPrivilege | undefined> = {
  10: privilege('ai', 'AI解析', 'u-level-03'),
  11: privilege('aip', 'AI批改', 'u-level-03'),
  1: privilege('aiexplain', '题库解析', 'u-level-04'),
  8: privilege('aipushQ', '智能推题', 'u-level-05'),
  9: privilege('forget', '抗遗忘', 'u-level-06'),
  2: privilege('exam', '智能模考', 'icon_exam'),
  5: privilege('day', '每日一练', 'icon_day'),
  4: privilege('wrong', '错题巩固', 'icon_wrong'),
  6: privilege('guess', '猜你会错', 'icon_guess'),
  7: privilege('lower_up', '薄弱提升', 'icon_lower_up'),
}

const gifts: Given[] = [
  [privilege('exclusive', '专属商品', 'u-level-07'), ({ exclusive_products }) => listOf(exclusive_products).length > 0],
  [privilege('integral', '赠送积分', 'u-level-08'), ({ integral }) => aboveZero(integral)],
  [privilege('coupons', '优惠券', 'u-level-09'), ({ coupons }) => listOf(coupons).length > 0],
  [privilege('products', '赠送课程', 'u-level-10'), ({ products }) => listOf(products).length > 0],
]

const among = (kinds: Given[], level: MemberLevel) =>
  kinds.filter(([, isGiven]) => isGiven(level)).map(([kind]) => kind)

/** The privileges of a level, in the order in which they are shown. */
export const privilegesOf = (level: MemberLevel) => [
  ...among(prices, level),
  ...listOf(level.question_analysis).flatMap((code) => practice[code] ?? []),
  ...among(gifts, level),
]

/**
 * The number of privileges that the page names. This is intended: it counts all codes that the tenant has set, even those that
 * this app doesn't know, and it counts a code twice that is in the list twice.
 */
export const countPrivileges = (level: MemberLevel) =>
  among([...prices, ...gifts], level).length + listOf(level.question_analysis).length

const opensFirst = ['discount', 'shipping', 'integral', 'exclusive', 'coupons', 'products']

/** The privilege that "全部特权" opens first. Empty if the level has none. */
export function firstPrivilege(level: MemberLevel) {
  const kinds = privilegesOf(level).map(({ levelval }) => levelval)
  return opensFirst.find((kind) => kinds.includes(kind)) ?? kinds[0] ?? ''
}
