/*
 * Checks the price calculation in two steps: first single lines with promotions and multi-item
 * rules, then whole orders with shipping, coupons, member discounts and extras. Prices and terms
 * go in as yuan, while the expected sums are whole fen.
 */
import { describe, expect, it } from 'vitest'
import type { Terms } from '../state/catalogue.ts'
import { priceLine, priceOrder, type Extras, type OrderSums, type PricedLine } from './pricing.ts'

const promotion = { type: 2, off: 5.1, name: '' } as const
/**
 * One rule has numbers and the other has texts, because `priceLine` must accept both.
 */
const zone = [
  { number: 2, discount: 9 },
  { number: '4', discount: '8.5' },
]

// The last two numbers are `full` and `due`. In the last row a piece costs 990 after the
// promotion. The second piece saves 99, and the fourth saves 148, because 841.5 rounds up to 842.
// So 4950 - 247 = 4703.
it.each<[string, number, Terms, number, number, number]>([
  ['prices add up exactly', 19.9, {}, 3, 5970, 5970],
  ['a promotion lowers every piece', 15, { promotion }, 3, 4500, 2970],
  ['a free product stays free', 0, { promotion, zone }, 2, 0, 0],
  ['the first piece has no multi-item discount', 39.8, { zone }, 1, 3980, 3980],
  ['a multi-item rule lowers only the piece that it names', 39.8, { zone }, 3, 11940, 11542],
  ['multi-item rules start from the promotion price, and round to a fen', 15, { promotion, zone }, 5, 7500, 4703],
])('%s', (_, price, terms, pieces, full, due) => {
  expect(priceLine({ price }, terms, pieces)).toMatchObject({ full, due })
})

describe('an order', () => {
  // `each` equals `due` here, so a line has no multi-item discount unless a case overrides
  // `pieces` and `due`.
  const line = (id: number, product_type: number, due: number, more = {}): PricedLine => ({
    product: { id, product_type, name: '', img: '', product_type_name: '', sale_price: '', ...more },
    pieces: 1,
    each: due,
    due,
  })
  const course = line(301, 3, 29_900)
  const book = line(102, 1, 5800)
  // Worth 1000 fen but valid only for the book, so a book line of 900 caps the saving at 900.
  const bookCoupon = { discount_type: 1, discount_amount: 10, products: [book.product] }

  // In the member discount case, only the books are reduced: 11020 becomes 9367, which saves 1653.
  // The line with `is_seckill` stays at 1980.
  it.each<[string, PricedLine[], Extras, Partial<OrderSums>]>([
    ['of a course has no shipping fee', [course], {}, { price: 29_900, payAmount: 29_900 }],
    ['of cheap goods has a shipping fee', [book], {}, { price: 5800, shippingFee: 800, payAmount: 6600 }],
    ['of goods for 99 yuan has no shipping fee', [book, line(101, 1, 4100)], {}, { price: 9900, payAmount: 9900 }],
    [
      'of goods with free shipping has no shipping fee',
      [line(117, 1, 5200, { is_free_shipping: 1 })],
      {},
      { price: 5200, payAmount: 5200 },
    ],
    ['of gifts costs nothing', [line(102, 1, 0)], {}, { payAmount: 0 }],
    [
      'has a multi-item discount, and a member discount on products without a promotion',
      [{ ...book, pieces: 2, due: 11_020 }, line(104, 1, 1980, { is_seckill: 1 })],
      { discount: 8.5 },
      { price: 13_580, activityAmount: 580, vipDiscountAmount: 1653, payAmount: 11_347 },
    ],
    [
      'uses a coupon for the products that it covers, up to their price',
      [line(102, 1, 900), course],
      { coupon: bookCoupon },
      { price: 30_800, couponFee: 900, payAmount: 29_900 },
    ],
    [
      'can include a member level',
      [course],
      { discount: 9, level: 99, coupon: { discount_type: '2', discount_amount: '50.5' } },
      { price: 29_900, vipAmount: 9900, vipDiscountAmount: 2990, couponFee: 5050, payAmount: 31_760 },
    ],
    ['can include a savings card', [course], { card: 29.9 }, { price: 29_900, savingAmount: 2990, payAmount: 32_890 }],
  ])('%s', (_, lines, extras, sums) => {
    // `toEqual` compares all the sums, so any that a case leaves out must be zero. `payAmount` has
    // no default, so each case states it.
    const none = { price: 0, activityAmount: 0, vipDiscountAmount: 0, couponFee: 0, shippingFee: 0, vipAmount: 0 }
    expect(priceOrder(lines, extras)).toEqual({ ...none, savingAmount: 0, ...sums })
  })
})
