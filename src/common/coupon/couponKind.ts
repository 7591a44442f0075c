import { DiscountType, type CouponSummary, type Loose } from '@/common/api/records'
import { atCode, isOne } from '@/common/utils/loose'

/** What a small ticket says of a coupon. */
export type TileCoupon = Pick<CouponSummary, 'discount_type' | 'discount_amount' | 'min_pay_amount' | 'range_type'>

/** So many copies of it. */
export interface PackageCoupon {
  num: Loose
  detail: TileCoupon
}

type Terms = Pick<CouponSummary, 'discount_type'> & Partial<Pick<CouponSummary, 'discount_amount' | 'min_pay_amount'>>

/** How each place words a kind of coupon. */
interface CouponWords {
  /** Its name, before "券" or "红包". */
  kind: string
  /** On its ticket, below the amount. */
  condition: string
  /** The same at the checkout. */
  checkoutCondition: string
  /** On the small tickets of a product page, before "减" and the amount. */
  ticket: string
  /** In a line of a product page, before the amount. */
  line: string
  /** In the popup that follows the claim. */
  claimed: string
  /** On a product's card. */
  tag: string
  /** On a coupon that is sold. */
  sold: string
}

type Threshold = (from: Loose) => string

const kinds: Record<DiscountType, (off: Loose, from: Loose, threshold: Threshold) => CouponWords> = {
  [DiscountType.noThreshold]: (off) => ({
    kind: '立减',
    condition: '无门槛立减券',
    checkoutCondition: '立减',
    ticket: '立减券',
    line: '立减',
    claimed: `无门槛立减${off}`,
    tag: `立减${off}元`,
    sold: `立减${off}`,
  }),
  [DiscountType.threshold]: (off, from, threshold) => ({
    kind: '满减',
    condition: threshold(from),
    checkoutCondition: `满${from}元可用`,
    ticket: `满${from}`,
    line: `每满${from}立减`,
    claimed: `满${from}减${off}`,
    tag: `满${from}减${off}`,
    sold: `满${from}立减${off}`,
  }),
}

export const isKnownKind = ({ discount_type }: Terms) => !!atCode(kinds, discount_type)

/** Words a coupon. A kind that the app doesn't know reads like one with a threshold. Some places word `condition` themselves. */
export function couponWords(coupon: Terms, threshold: Threshold = (from) => `满${from}元可用`) {
  const words = atCode(kinds, coupon.discount_type) ?? kinds[DiscountType.threshold]
  return words(coupon.discount_amount ?? '', coupon.min_pay_amount ?? '', threshold)
}

/** It holds for listed goods only, and not for the whole store. */
export const isForListedGoods = ({ range_type }: Pick<CouponSummary, 'range_type'>) => isOne(range_type)
