import { ProductType, type ProductSummary } from '@/common/api/records'
import type { RedeemedCard, RedeemedLevel, RedeemedProducts } from '@/common/api/user'
import { goMemberCentre } from '@/common/member/goMemberCentre'
import { goPageWithLogin } from '@/common/utils/goPage'
import { listOf } from '@/common/utils/loose'

export type Redeemed = RedeemedProducts | RedeemedCard | RedeemedLevel

/** One of the things that a redeem code has given. */
export interface RedeemedThing {
  img: string
  name: string
  note: string
  /** Leads to it. Not every kind has a way. */
  open?: () => unknown
}

const pages: Record<number, string | undefined> = {
  [ProductType.cartGoods]: 'ShopDetailPage/GoodsDetailPage',
  [ProductType.course]: 'ShopDetailPage/ShopDetailPage',
  [ProductType.class]: 'ShopDetailPage/ClassDetailPage',
  [ProductType.questionBank]: 'QuestionCenterPage/StudyQuestionPage',
}

function wayTo({ id, product_type }: ProductSummary) {
  const page = pages[Number(product_type)]
  return page ? () => goPageWithLogin({ url: `/pages/shopPackage/${page}`, params: { id } }) : undefined
}

export function thingsOf(row: Redeemed): RedeemedThing[] {
  if ('card' in row) {
    const { img, card, card_id } = row
    const open = () => goMemberCentre({ level_id: card_id, type: 2 })
    return [{ img, name: card.name, note: `时长：${card.period_validity}天 `, open }]
  }
  if ('level' in row) {
    const { img, level, level_id, valid_date } = row
    const open = () => goMemberCentre({ level_id, type: 1 })
    return [{ img, name: level.name, note: `时长：${valid_date}`, open }]
  }
  return listOf(row.course).map(({ product, name }) => ({
    img: product.img,
    name: product.name,
    note: name,
    open: wayTo(product),
  }))
}

export const codeOf = (row: Redeemed) => ('code' in row ? row.code : row.password)
