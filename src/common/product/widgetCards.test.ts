/*
 * Checks the prices, counts, tags and separators of widget cards with tables, one case per row. A
 * price case goes through a widget's rule and one of the displays below, and its sign and amount
 * are joined, so a wrong currency sign fails as well. The tables mix numbers with numeric strings,
 * so the functions can't rely on one type.
 */
import { expect, it } from 'vitest'
import type { Loose, ProductSummary } from '@/common/api/records'
import { capped, courseMark, courseTags, goodsTags, pointsPrice, widgetPrice } from './widgetCards'

const product = (fields: object) => fields as ProductSummary

const shop = { isIos: false, isIosPay: false, isShop: true }
const displays = {
  shop,
  college: { ...shop, isShop: false },
  iPhone: { ...shop, isIos: true },
  'iPhone with payment': { ...shop, isIos: true, isIosPay: true },
}

// -1 is raised to 0 before the price rule sees it, so it shows the same text as '0.00'. A missing
// price becomes NaN, which isn't below 0, so it stays missing and the card shows nothing.
it.each<[Parameters<typeof widgetPrice>[0], Loose, Loose | undefined, keyof typeof displays, string | undefined]>([
  ['course', 3, '29.90', 'shop', '¥29.90'],
  ['course', 3, '0.00', 'shop', '限免'],
  ['course', 3, -1, 'shop', '限免'],
  ['course', 3, undefined, 'shop', undefined],
  ['course', 3, '', 'shop', undefined],
  ['course', 6, '29.90', 'college', undefined],
  ['course', '4', '29.90', 'iPhone', undefined],
  ['course', 5, 0, 'iPhone', undefined],
  ['course', 6, '29.90', 'iPhone', '29.90'],
  ['course', 8, '29.90', 'iPhone', '29.90'],
  ['course', 3, '29.90', 'iPhone with payment', '29.90'],
  ['goods', 2, '29.90', 'college', '¥29.90'],
  ['goods', 1, '29.90', 'iPhone', '29.90'],
  ['goods', 2, '29.90', 'iPhone', undefined],
  ['goodsRow', 2, '29.90', 'iPhone', '29.90'],
  ['coupon', 0, 9.9, 'iPhone', '9.9'],
  ['coupon', 0, 0, 'college', '限免'],
])('%s widget: kind %s at %s, %s, shows %s', (rule, product_type, sale_price, display, text) => {
  const price = widgetPrice(rule, { product_type, sale_price }, displays[display])
  expect(price && price.sign + price.amount).toBe(text)
})

// '0' isn't empty, so it gets past the first check and then counts as free.
it.each([
  [200, '200积分'],
  ['0', '限免'],
  ['', undefined],
  [undefined, undefined],
])('a price of %s points shows as %s', (price, text) => {
  expect(pointsPrice(product({ price }))?.amount).toBe(text)
})

it.each([
  [999, '999'],
  ['1000', '999+'],
  [0, '0'],
  [undefined, ''],
])('a count of %s shows as "%s"', (count, text) => {
  expect(capped(count)).toBe(text)
})

// A multi-item discount alone leaves the goods tags empty. With `is_presale` there is a first tag,
// so the discount's tag follows it.
it.each([
  [{ multi_item_discount: [{ number: 2, discount: 9 }] }, '', ''],
  [{ multi_item_discount: [{ number: 2, discount: 9 }], is_presale: '1' }, '', '预售 多件折扣'],
  [{ is_user_free: 1, coupon: { id: 7 }, is_gift: 1, multi_item_discount: [] }, '赠 券 会员免费', '赠 券'],
  [{ coupon: 7 }, '券', '券'],
  [{ coupon: [], is_gift: '0', is_seckill: 2 }, '', ''],
])('%j has the tags "%s" as a course and "%s" as goods', (fields, asCourse, asGoods) => {
  const texts = [courseTags, goodsTags].map((tagsOf) => tagsOf(product(fields)).map(({ text }) => text))
  expect(texts.map((each) => each.join(' '))).toEqual([asCourse, asGoods])
})

// The tenant's setting counts only for kinds 5 and 8: kind 3 keeps its picture at 0, and kind 2
// has no mark even at 1.
it.each([
  [3, 0, 'picture'],
  [2, 1, undefined],
  ['5', '1', 'picture'],
  [8, 0, 'line'],
  [5, undefined, undefined],
])(
  'kind %s with question_has_img %s is separated from the next card by a %s',
  (product_type, question_has_img, mark) => {
    expect(courseMark(product({ product_type }), question_has_img)).toBe(mark)
  },
)
