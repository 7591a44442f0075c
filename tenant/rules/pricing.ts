/** Every price that the tenant names for a product comes from here. It is counted in fen, which add up exactly. */
import type { OrderAmounts } from '../../src/common/api/order'
import type { CouponSummary, Loose, ProductSummary } from '../../src/common/api/records'
import type { Specification, Terms } from '../state/catalogue.ts'

export const toFen = (yuan: Loose) => Math.round(Number(yuan) * 100)
export const toYuan = (fen: number) => fen / 100
/**
 * As amounts are written: 12.50. Only the lists of the shop's products have numbers, which read 12.5, and the texts among
 * them read the same.
 */
export const inYuan = (fen: number) => toYuan(fen).toFixed(2)
/** Writes an amount that may be a number or a text. */
export const amountOf = (yuan: Loose) => inYuan(toFen(yuan))

/**
 * What so many pieces cost, in fen: `full` before all reductions, `due` after them. `each` is the price of one at present.
 * The promotion lowers every piece; a multi-item rule then lowers the one piece that it names.
 */
export function priceLine({ price }: Pick<Specification, 'price'>, { promotion, zone = [] }: Terms, pieces = 1) {
  const each = Math.max(0, toFen(price) - toFen(promotion?.off ?? 0))
  const saved = zone
    .filter(({ number }) => Number(number) <= pieces)
    .reduce((sum, { discount }) => sum + each - Math.round((each * Number(discount)) / 10), 0)
  return { each, full: toFen(price) * pieces, due: each * pieces - saved }
}

/** What one piece costs at present, in yuan. */
export const unitPrice = (spec: Specification, terms: Terms) => toYuan(priceLine(spec, terms).each)

/** In yuan. */
export const shipping = { fee: 8, freeFrom: 99 }

/** Goods of the second kind are handed over. */
export const isShipped = ({ product_type }: Pick<ProductSummary, 'product_type'>) => Number(product_type) === 1

/** So many pieces of a product, in fen. Together they may cost less than one by one. */
export interface PricedLine {
  product: ProductSummary
  pieces: number
  each: number
  due: number
}

export const totalOf = (lines: PricedLine[]) => lines.reduce((sum, { due }) => sum + due, 0)

/** The lines that a coupon is good for. */
export const coveredBy = ({ products }: Pick<CouponSummary, 'products'>, lines: PricedLine[]) =>
  lines.filter(({ product }) => products?.some(({ id }) => id === product.id) ?? true)

/** What goes with an order besides its lines. */
export interface Extras {
  /** The members' price, in tenths. */
  discount?: Loose
  shipsFree?: boolean
  coupon?: Pick<CouponSummary, 'discount_amount' | 'products'>
  /** What a member level and a savings card cost that are bought along, in yuan. */
  level?: Loose
  card?: Loose
}

export type OrderSums = ReturnType<typeof priceOrder>

/** The sums of an order, in fen: all that is added and taken off makes `payAmount`. */
export function priceOrder(
  lines: PricedLine[],
  { discount = 10, shipsFree, coupon, level = 0, card = 0 }: Extras = {},
) {
  // what has a promotion is not lowered again
  const forMembers = lines.map((line) =>
    line.product.is_seckill || line.product.is_discount
      ? line
      : { ...line, due: Math.round((line.due * Number(discount)) / 10) },
  )
  const price = lines.reduce((sum, { each, pieces }) => sum + each * pieces, 0)
  const present = totalOf(lines)
  const vipDiscountAmount = present - totalOf(forMembers)
  const couponFee = coupon ? Math.min(toFen(coupon.discount_amount), totalOf(coveredBy(coupon, forMembers))) : 0
  // a gift travels for nothing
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
