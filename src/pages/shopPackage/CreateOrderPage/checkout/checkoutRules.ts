import type { OrderAmounts, OrderOffer, OrderRequest, PreviewLine } from '@/common/api/order'
import { type Loose, type Maybe, ProductType } from '@/common/api/records'
import { aboveZero, isOne, isValue, listOf, sameId, unlessEmpty } from '@/common/utils/loose'

/** What the user buys together with the order: a member level for a certain time, or a savings card. */
export type Membership = Required<Pick<OrderRequest, 'level_id' | 'card_id' | 'valid_date'>>

export const noMembership: Membership = { level_id: 0, card_id: 0, valid_date: '' }

const { class: classKind, questionBank, questionSet, exam, clockIn } = ProductType

/**
 * What a line shows beside the product's name: its picture or a tile with a word, and the chosen specification if the kind of
 * product has one.
 */
export function itemLook({ product_type, img, specs }: PreviewLine, question_has_img?: Loose) {
  const kind = Number(product_type)
  const chosen = kind < exam && kind !== classKind ? listOf(specs)[0]?.name : undefined

  if (kind === exam) return { tile: 'exam', word: '考试', chosen } as const
  if (kind === clockIn) return { tile: 'clock', word: '打卡', chosen } as const
  const isQuestions = kind === questionBank || kind === questionSet
  return { img: isQuestions && !isOne(question_has_img) ? undefined : img, chosen }
}

/** What the user can buy together with the order. The tenant promotes either member levels (1) or savings cards (2). */
export function offerOf(found: Maybe<OrderOffer> | undefined, promoted?: Loose) {
  const offer = unlessEmpty(found)
  if (!offer || !aboveZero(offer.id)) return undefined
  const { id, name, checked } = offer

  if (isValue(promoted, 2)) {
    const price = Number(offer.open) ? offer.renewal_price : offer.price
    const choice: Membership = { ...noMembership, card_id: id }
    return { isCard: true, name, line: '开通省钱卡尊享省钱福利特权', price: `${price}`, choice }
  }

  if (!isOne(promoted) || !isValue(offer.user_info?.open, 0) || !checked) return undefined
  const { price, valid_date, valid_date_str } = checked
  const choice: Membership = { ...noMembership, level_id: id, valid_date }
  return { isCard: false, name, line: '开通会员尊享多种福利特权', price: `${price}/${valid_date_str}`, choice }
}

export type Offer = NonNullable<ReturnType<typeof offerOf>>

/** Whether the chosen membership is still the one that is offered. */
export const isOffered = ({ level_id, card_id }: Membership, offer?: Offer) =>
  sameId(offer?.choice.level_id, level_id) && sameId(offer?.choice.card_id, card_id)

interface PriceRow {
  label: string
  note?: string
  amount: Loose
  /** The amount is subtracted. */
  isOff?: boolean
}

/** The sums that make up the amount due. A sum of 0 is left out, except the price. */
export function priceRows(sums: OrderAmounts): PriceRow[] {
  const rows: PriceRow[] = [
    { label: '运费', amount: sums.shippingFee },
    { label: '会员费', amount: sums.vipAmount },
    { label: '省钱卡费', amount: sums.savingAmount },
    { label: '活动折扣', amount: sums.activityAmount, isOff: true },
    { label: '会员折扣', note: `${sums.vipDiscount}折`, amount: sums.vipDiscountAmount, isOff: true },
    { label: '优惠券', amount: sums.couponFee, isOff: true },
  ]
  return [{ label: '商品总价', amount: sums.price }, ...rows.filter(({ amount }) => aboveZero(amount))]
}
