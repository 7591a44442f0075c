import { DiscountType, type CouponSummary, type Loose } from '@/common/api/records'
import { atCode, isOne } from '@/common/utils/loose'

/** The fields of a coupon that a `CouponTile` shows. */
export type TileCoupon = Pick<CouponSummary, 'discount_type' | 'discount_amount' | 'min_pay_amount' | 'range_type'>

/** A coupon in a package. `num` is the number of copies. */
export interface PackageCoupon {
  num: Loose
  detail: TileCoupon
}

type Terms = Pick<CouponSummary, 'discount_type'> & Partial<Pick<CouponSummary, 'discount_amount' | 'min_pay_amount'>>

/** The texts for one kind of coupon, in each place that shows it. */
interface CouponWords {
  /** The name of the kind, before "券" or "红包". */
  kind: string
  /** On the coupon itself, below the amount. */
  condition: string
  /** At the checkout, below the amount. */
  checkoutCondition: string
  /** On the small coupons of a product page, before "减" and the amount. */
  ticket: string
  /** In a line of a product page, before the amount. */
  line: string
  /** In the popup after a claim. */
  claimed: string
  /** On a product's card. */
  tag: string
  /** On a coupon that the shop sells. */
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

/**
 * Returns the texts for a coupon. A kind that the app doesn't know gets the texts of a coupon with a minimum amount. Pass
 * `threshold` to replace the default text for that amount.
 */
export function couponWords(coupon: Terms, threshold: Threshold = (from) => `满${from}元可用`) {
  const words = atCode(kinds, coupon.discount_type) ?? kinds[DiscountType.threshold]
  return words(coupon.discount_amount ?? '', coupon.min_pay_amount ?? '', threshold)
}

/** Whether the coupon is valid for certain goods only, not for the whole store. */
export const isForListedGoods = ({ range_type }: Pick<CouponSummary, 'range_type'>) => isOne(range_type)
