import type { GiftMembership } from '@/common/api/PackageQrcode'
import { aboveZero, listOf } from '@/common/utils/loose'

interface Benefit {
  label: string
  words: string
  /** The number in the file name of its icon. */
  icon: string
}

/** The benefits in the question banks, by the server's codes. */
const practice: Record<string, Benefit | undefined> = {
  1: { label: '题库解析', words: '专享题解析', icon: '03' },
  2: { label: '智能模考', words: '享题库智能模考', icon: '07' },
  4: { label: '错题巩固', words: '享错题巩固特权', icon: '08' },
  5: { label: '每日一练', words: '享每日一练特权', icon: '09' },
  6: { label: '猜你会错', words: '享会错题型训练', icon: '10' },
}

/** The benefits of a membership in a gift package, in the order in which the page shows them. */
export function benefitsOf({ discount, is_free_shipping, question_analysis }: GiftMembership): Benefit[] {
  return [
    ...(aboveZero(discount) ? [{ label: '会员折扣', words: `购物享${discount}折`, icon: '01' }] : []),
    ...(aboveZero(is_free_shipping) ? [{ label: '享包邮', words: '实物专享', icon: '02' }] : []),
    ...listOf(question_analysis).flatMap((code) => practice[code] ?? []),
  ]
}
