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

/** How much a coupon takes off, in parts: pages write the figure larger than the sign before it or the unit after it. */
interface Amount {
  sign?: string
  figure: Loose
  unit?: string
}

/** The texts for one kind of coupon, in each place that shows it. `yuan` is the currency sign, which is empty on iOS. */
interface CouponWords {
  /** The name of the kind, before "券" or "红包". */
  kind: string
  /** The large amount on most coupons, such as "¥30". */
  amount: (yuan: string) => Amount
  /** The large amount where a currency has a unit and no sign, such as "30元". */
  amountWithUnit: Amount
  /** On the coupon itself, below the amount. */
  condition: string
  /** At the checkout, below the amount. */
  checkoutCondition: string
  /** On the small coupons of a product page: for which orders, and how much they take off. */
  ticket: { order: string; saving: string }
  /** In a line of a product page. */
  line: (yuan: string) => string
  /** In the popup after a claim. */
  claimed: string
  /** On a product's card. */
  tag: string
  /** On a coupon that the shop sells. This is intended: it says "全场" even if the coupon is only for certain goods. */
  offered: string
  /** On a coupon that the user has bought. */
  bought: string
}

type Threshold = (from: Loose) => string

/** The amount of the coupons that take a sum of money off. */
const money = (off: Loose) => ({
  amount: (yuan: string) => ({ sign: yuan, figure: off }),
  amountWithUnit: { figure: off, unit: '元' },
})

const kinds: Record<DiscountType, (off: Loose, from: Loose, threshold: Threshold) => CouponWords> = {
  [DiscountType.noThreshold]: (off) => ({
    kind: '立减',
    ...money(off),
    condition: '无门槛立减券',
    checkoutCondition: '立减',
    ticket: { order: '立减券', saving: `减${off}` },
    line: (yuan) => `立减 ${yuan} ${off}`,
    claimed: `无门槛立减${off}`,
    tag: `立减${off}元`,
    offered: `全场立减${off}元`,
    bought: `立减${off}`,
  }),
  [DiscountType.threshold]: (off, from, threshold) => ({
    kind: '满减',
    ...money(off),
    condition: threshold(from),
    checkoutCondition: `满${from}元可用`,
    ticket: { order: `满${from}`, saving: `减${off}` },
    line: (yuan) => `每满${from}立减 ${yuan} ${off}`,
    claimed: `满${from}减${off}`,
    tag: `满${from}减${off}`,
    offered: `全场满${from}立减${off}元`,
    bought: `满${from}立减${off}`,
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
