/*
 * These tests pin down how each product card turns raw fields into prices, tags, badges and
 * counts. The helpers fill in a product and choose one of four displays, then reduce the results
 * to plain texts, so that a table row can state its expectation in one string. The rows mix
 * numbers with numeric texts, because the functions must accept both.
 */
import { expect, it } from 'vitest'
import type { ProductSummary } from '@/common/api/records'
import { badgeText, demandText, learnersText, priceOn, savingsOn, tagsOn, type Card } from './productCards'

/**
 * Type 3 is a course. Rows that depend on another type override it.
 */
const product = (fields: object) => ({ product_type: 3, ...fields }) as ProductSummary

const displays = {
  shop: { isIos: false, isIosPay: false, isShop: true },
  college: { isIos: false, isIosPay: false, isShop: false },
  iPhone: { isIos: true, isIosPay: false, isShop: true },
  'iPhone with payment': { isIos: true, isIosPay: true, isShop: true },
}

const priceText = (card: Card, fields: object, display: keyof typeof displays) => {
  const price = priceOn(card, product(fields), displays[display])
  return price && price.sign + price.amount
}

// On the common card, the number 0 is falsy and gives way to `price`, hence ¥19.9, while the text
// "0.00" is truthy and means free. The entity card keeps the sign before the word for free, but on
// an iPhone the sign itself is empty.
it.each<[Card, object, keyof typeof displays, string | undefined]>([
  ['course', { sale_price: '12.50' }, 'shop', '¥12.50'],
  ['course', { sale_price: '0.00' }, 'shop', '限免'],
  ['course', { sale_price: '12.50' }, 'college', undefined],
  ['gao', { sale_price: 12.5 }, 'college', undefined],
  ['gao', { sale_price: '' }, 'shop', undefined],
  ['entity', { sale_price: '12.50' }, 'college', '¥12.50'],
  ['entity', { sale_price: '0.00' }, 'shop', '¥免费'],
  ['entity3', { sale_price: 0 }, 'iPhone with payment', '免费'],
  ['common', { sale_price: 0, price: 19.9 }, 'shop', '¥19.9'],
  ['common', { sale_price: '0.00', price: 19.9 }, 'shop', '免费'],
  ['common', { sale_price: 0 }, 'shop', '免费'],
  ['entity', {}, 'shop', undefined],
  ['exam', { sale_price: '9.90' }, 'shop', '¥9.90'],
  ['exam', { sale_price: '0.00' }, 'shop', '免费'],
  ['exam', { sale_price: '9.90' }, 'iPhone', '9.90'],
  ['exam', { sale_price: '9.90' }, 'college', undefined],
])('%s card: %o, %s, shows %s', (card, fields, display, text) => {
  expect(priceText(card, fields, display)).toBe(text)
})

// A card without a `pricedOnIos` list, such as entity, prices all kinds, while the empty list of
// entityAct prices none. Both displays are shops, so `pricedInShops` can't hide a price here.
it.each<[Card, number[]]>([
  ['course', [1, 2, 6, 7]],
  ['gao', [1, 2, 6, 7]],
  ['entity', [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
  ['entityAct', []],
  ['entity3', [1]],
  ['common', [2, 3]],
])('on an iPhone without payment the %s card shows a price for the kinds %o, with payment for all', (card, kinds) => {
  const all = Array.from({ length: 12 }, (_, i) => i + 1)
  const priced = (display: keyof typeof displays) =>
    all.filter((kind) => priceText(card, { product_type: String(kind), sale_price: '9.90' }, display) === '9.90')
  expect(priced('iPhone')).toEqual(kinds)
  expect(priced('iPhone with payment')).toEqual(all)
})

/**
 * With everything switched on, the tables show which tags a card leaves out and in which order its
 * labels put them. The order of these fields has no influence.
 */
const everyFlag = {
  is_free_shipping: 1,
  is_gift: '1',
  is_seckill: 1,
  is_discount: 1,
  is_presale: 1,
  is_user_free: 1,
  coupon: { discount_type: '2', discount_amount: 30, min_pay_amount: 200, consume_desc: '满200减30' },
  multi_item_discount: [{ number: 2, discount: 9 }],
}

// In a college, the course card loses its last tag through `shopTag`. The gao card has no such
// rule and keeps it. Null and an empty list count as no coupon and no offer.
it.each<[Card, object, keyof typeof displays, string]>([
  ['course', everyFlag, 'shop', '包邮 赠 秒杀 折扣 券 会员免费'],
  ['course', everyFlag, 'college', '包邮 赠 秒杀 折扣 券'],
  ['gao', everyFlag, 'college', '包邮 赠 预售 券 秒杀 多件折扣 会员免费'],
  ['entity', everyFlag, 'shop', '含赠品 预售 包邮 多件折扣 [券 | 满200减30]'],
  ['entity3', everyFlag, 'shop', ''],
  ['common', everyFlag, 'shop', '包邮 赠 秒杀 折扣 [券 | 满200减30]'],
  ['common', { coupon: { discount_type: 1, discount_amount: 5 } }, 'shop', '[券 | 立减5元]'],
  ['gao', { is_gift: '0', coupon: null, multi_item_discount: [] }, 'shop', ''],
])('%s card: %o, %s, has the tags %s', (card, fields, display, tags) => {
  const texts = tagsOn(card, product(fields), displays[display]).map(({ text, filled }) =>
    filled ? `[${text}]` : text,
  )
  expect(texts.join(' ')).toBe(tags)
})

// 999 is still exact, and 1000 is the first rounded count. `learnersText` then stops at "999+",
// while `demandText` keeps the number and adds a plus. The class size replaces the type's name
// only for type 6.
it.each([
  [learnersText, { virtual_sales: 999 }, '999人学习'],
  [learnersText, { virtual_sales: '1000' }, '999+人学习'],
  [learnersText, { virtual_sales: 1000, product_type: 12 }, '999+人测评'],
  [learnersText, {}, '0人学习'],
  [demandText, { virtual_sales: 1200 }, '1200+人学习'],
  [demandText, { virtual_sales: 1200, product_type: '1' }, '销量：1200+'],
  [badgeText, { product_type: 6, product_type_name: '直播课', max_users: 0 }, '大班课'],
  [badgeText, { product_type: 6, product_type_name: '直播课', max_users: '1' }, '1V1'],
  [badgeText, { product_type_name: '课程', max_users: 5 }, '课程'],
])('%o of %o is %s', (text, fields, expected) => {
  expect(text(product(fields))).toBe(expected)
})

// The saving is 99 - 87.00, written as 12.00. Without an original price the difference is NaN,
// which isn't above zero, so the line appears without an amount.
it.each([
  [{ is_seckill: 1 }, '¥', ['正在秒杀 直降12.00¥']],
  [{ is_seckill: 1, is_discount: '1' }, '', ['正在秒杀 直降12.00', '限时折扣 直降12.00']],
  [{ is_discount: 1, original_price: undefined }, '¥', ['限时折扣']],
  [{ is_seckill: 0 }, '¥', []],
])('savings of %o, in “%s”', (fields, unit, texts) => {
  // The row's fields come last, so that an undefined one can remove the original price.
  const lines = savingsOn(product({ sale_price: '87.00', original_price: 99, ...fields }), unit)
  expect(lines.map(({ text }) => text)).toEqual(texts)
})
