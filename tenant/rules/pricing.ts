/** All prices of products are calculated here, in fen: whole numbers add up exactly. */
import type { OrderAmounts } from '../../src/common/api/order'
import { DiscountType, type CouponSummary, type Loose, type ProductSummary } from '../../src/common/api/records.ts'
import type { Specification, Terms } from '../state/catalogue.ts'

export const toFen = (yuan: Loose) => Math.round(Number(yuan) * 100)
export const toYuan = (fen: number) => fen / 100
/** Writes an amount with two decimals: 12.50. Only the product lists write 12.5, both as numbers and in texts. */
export const inYuan = (fen: number) => toYuan(fen).toFixed(2)
/** Writes an amount in yuan, which may be a number or a text, with two decimals. */
export const amountOf = (yuan: Loose) => inYuan(toFen(yuan))

/**
 * The price of some pieces, in fen: `full` before all discounts, `due` after them. `each` is the current price of one
 * piece. A promotion lowers the price of every piece. A multi-item rule then lowers the price of one piece, for example
 * the second.
 */
export function priceLine({ price }: Pick<Specification, 'price'>, { promotion, zone = [] }: Terms, pieces = 1) {
  const each = Math.max(0, toFen(price) - toFen(promotion?.off ?? 0))
  const saved = zone
    .filter(({ number }) => Number(number) <= pieces)
    .reduce((sum, { discount }) => sum + each - Math.round((each * Number(discount)) / 10), 0)
  return { each, full: toFen(price) * pieces, due: each * pieces - saved }
}

/** The current price of one piece, in yuan. */
export const unitPrice = (spec: Specification, terms: Terms) => toYuan(priceLine(spec, terms).each)

/** Both are in yuan. */
export const shipping = { fee: 8, freeFrom: 99 }

/** Goods of type 2 are handed over in person. */
export const isShipped = ({ product_type }: Pick<ProductSummary, 'product_type'>) => Number(product_type) === 1

/** Some pieces of a product, with prices in fen. `due` is less than `each` times `pieces` if a multi-item rule applies. */
export interface PricedLine {
  product: ProductSummary
  pieces: number
  each: number
  due: number
}

export const totalOf = (lines: PricedLine[]) => lines.reduce((sum, { due }) => sum + due, 0)

/** The lines for which a coupon is valid. */
export const coveredBy = ({ products }: Pick<CouponSummary, 'products'>, lines: PricedLine[]) =>
  lines.filter(({ product }) => products?.some(({ id }) => id === product.id) ?? true)

export type CouponValue = Pick<CouponSummary, 'discount_type' | 'discount_amount'>

/**
 * For each kind of coupon, how much a coupon of this amount takes off a sum. The result and the sum are in fen. For goods the sum may
 * be `Infinity`, because the user can buy more pieces. The coupons are also sorted by the result.
 */
const savings: Record<DiscountType, (amount: Loose, sum: number) => number> = {
  [DiscountType.noThreshold]: toFen,
  [DiscountType.threshold]: toFen,
}

/** How much a coupon takes off a sum, in fen. It can be more than the sum. */
export const savingOf = ({ discount_type, discount_amount }: CouponValue, sum: number) =>
  savings[Number(discount_type) as DiscountType](discount_amount, sum)

/** What else changes the price of an order. */
export interface Extras {
  /** The member discount in tenths: with 9, members pay 90%. */
  discount?: Loose
  shipsFree?: boolean
  coupon?: CouponValue & Pick<CouponSummary, 'products'>
  /** The prices of a member level and of a savings card that are bought with the order, in yuan. */
  level?: Loose
  card?: Loose
}

export type OrderSums = ReturnType<typeof priceOrder>

/** The sums of an order, in fen. `payAmount` is what the buyer pays in the end. */
export function priceOrder(
  lines: PricedLine[],
  { discount = 10, shipsFree, coupon, level = 0, card = 0 }: Extras = {},
) {
  // members get no further discount on products in a promotion
  const forMembers = lines.map((line) =>
    line.product.is_seckill || line.product.is_discount
      ? line
      : { ...line, due: Math.round((line.due * Number(discount)) / 10) },
  )
  const price = lines.reduce((sum, { each, pieces }) => sum + each * pieces, 0)
  const present = totalOf(lines)
  const vipDiscountAmount = present - totalOf(forMembers)
  const covered = coupon ? totalOf(coveredBy(coupon, forMembers)) : 0
  const couponFee = coupon ? Math.min(savingOf(coupon, covered), covered) : 0
  // gifts have no price, and are shipped for free
  const isCharged = lines.some(({ product, due }) => due && isShipped(product) && !Number(product.is_free_shipping))
  const shippingFee = isCharged && !shipsFree && present < toFen(shipping.freeFrom) ? toFen(shipping.fee) : 0
  const [vipAmount, savingAmount] = [toFen(level), toFen(card)]
  return {
    price,
    activityAmount: price - present,
    vipDiscountAmount,
    couponFee,
    shippingFee,
    vipAmount,
    savingAmount,
    payAmount: present - vipDiscountAmount - couponFee + shippingFee + vipAmount + savingAmount,
  } satisfies Partial<OrderAmounts>
}
