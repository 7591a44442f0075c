/*
 * These tests check what exam cards show: the price under two rules, the promotions before the
 * name, and the tags. Both tables feed raw field values, numbers as well as texts, through the
 * functions and compare only the visible words.
 */
import { expect, it } from 'vitest'
import type { ProductSummary } from '@/common/api/records'
import { promotionChips, tagsWithCoupon } from './examCards'
import { widgetPrice } from './widgetCards'

// A text left out of a row means that no price is shown. So a missing price isn't free, while 0
// and even -1 are. On iOS only the sign disappears.
it.each<[sale_price: unknown, display: object, anywhere?: string, inShops?: string]>([
  ['9.90', {}, '¥9.90', '¥9.90'],
  ['0.00', {}, '免费', '免费'],
  [-1, {}, '免费', '免费'],
  ['9.90', { isIos: true }, '9.90', '9.90'],
  ['9.90', { isShop: false }, '¥9.90'],
  [0, { isShop: false }, '免费'],
  [undefined, {}],
  [null, {}],
])('an exam at %j with %o shows %s, or %s if only shops have prices', (sale_price, own, anywhere, inShops) => {
  const display = { isIos: false, isIosPay: false, isShop: true, ...own }
  const prices = (['exam', 'examInShops'] as const).map((rule) =>
    widgetPrice(rule, { sale_price } as ProductSummary, display),
  )
  expect(prices.map((price) => price && price.sign + price.amount)).toEqual([anywhere, inShops])
})

// The coupon's tag depends on the other tags: with an empty list or null it is dropped, although
// the coupon exists. The blank tag in the first row is left out, too.
it.each<[fields: object, chips: string[], tags: string[]]>([
  [
    { is_seckill: 1, is_discount: '1', coupon: { id: 1 }, tags: ['真题', '', '限时'] },
    ['秒杀', '折扣'],
    ['券', '真题', '限时'],
  ],
  [{ is_seckill: '0', is_discount: 1, coupon: null, tags: ['真题'] }, ['折扣'], ['真题']],
  [{ coupon: { id: 1 }, tags: [] }, [], []],
  [{ coupon: { id: 1 }, tags: null }, [], []],
])('an exam with %j has the chips %j and the tags %j', (fields, chips, tags) => {
  expect(promotionChips(fields as ProductSummary)).toEqual(chips)
  expect(tagsWithCoupon(fields as ProductSummary).map(({ text }) => text)).toEqual(tags)
})
