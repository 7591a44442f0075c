import { ProductType, type ProductSummary } from '@/common/api/records'
import type { RedeemedCard, RedeemedKind, RedeemedLevel, RedeemedProducts } from '@/common/api/user'
import { goMemberCentre } from '@/common/member/goMemberCentre'
import { productPages } from '@/common/product/openProductPage'
import { goPageWithLogin } from '@/common/utils/goPage'
import { atCode, listOf } from '@/common/utils/loose'

export type Redeemed = Partial<RedeemedProducts & RedeemedCard & RedeemedLevel>

/** One of the products or memberships that the user got for a redeem code. */
export interface RedeemedItem {
  img: string
  name: string
  note: string
  /** Opens its page. Undefined if its kind has no page. */
  open?: () => unknown
}

/** The user owns what they have redeemed, so a question bank opens for study. */
const pages: typeof productPages = {
  ...productPages,
  [ProductType.questionBank]: '/pages/shopPackage/QuestionCenterPage/StudyQuestionPage',
}

function openerOf({ id, product_type }: ProductSummary) {
  const url = atCode(pages, product_type)
  return url ? () => goPageWithLogin({ url, params: { id } }) : undefined
}

const readItems: Record<RedeemedKind, (row: Redeemed) => RedeemedItem[]> = {
  1: ({ course }) =>
    listOf(course).map(({ product, name }) => ({
      img: product.img,
      name: product.name,
      note: name,
      open: openerOf(product),
    })),
  2({ img = '', card, card_id }) {
    const open = () => goMemberCentre({ level_id: card_id, type: 2 })
    return card ? [{ img, name: card.name, note: `时长：${card.period_validity}天 `, open }] : []
  },
  3({ img = '', level, level_id, valid_date }) {
    const open = () => goMemberCentre({ level_id, type: 1 })
    return level ? [{ img, name: level.name, note: `时长：${valid_date}`, open }] : []
  },
}

/** Reads a row as the kind that was requested for its list, because the row itself doesn't say its kind. */
export const readRedeemed = (kind: RedeemedKind, row: Redeemed) => ({
  items: readItems[kind](row),
  code: kind === 1 ? row.code : row.password,
})
