/*
 * Checks when an amount of a promotion is shown, with which sign, and what a seckill costs if its
 * own price is 0. Rows give only what differs from a shop outside iOS, and the rest of the display
 * is filled in.
 */
import { expect, it } from 'vitest'
import { saleAmount, salePrice, seckillPrice } from './salePrices'

// Texts left out of a row are undefined, so nothing may be shown. On iOS without payment the
// amount stays, but the price is hidden.
it.each<[value: string | number | null | undefined, display: object, amount?: string, price?: string]>([
  ['12.50', {}, '¥12.50', '¥12.50'],
  [0, {}, '¥0', '¥0'],
  ['12.50', { isShop: false }, '¥12.50', '¥12.50'],
  ['12.50', { isIos: true }, '12.50'],
  ['12.50', { isIos: true, isIosPay: true }, '12.50', '12.50'],
  [undefined, {}],
  [null, {}],
  ['', {}],
])('%j with %o shows %s as an amount and %s as the price', (value, own, amount, price) => {
  const display = { isIos: false, isIosPay: false, isShop: true, ...own }
  const texts = [saleAmount, salePrice].map((rule) => rule(value, display)).map((it) => it && it.sign + it.amount)
  expect(texts).toEqual([amount, price])
})

// '0.00' falls back to the price of 15. On iOS without payment even a free seckill shows no text.
it.each<[item: object, display: object, text?: string]>([
  [{ sale_price: '9.90', price: 15 }, {}, '¥9.90'],
  [{ sale_price: '0.00', price: 15 }, {}, '¥15'],
  [{ sale_price: '', price: 15 }, {}, '¥15'],
  [{ sale_price: 0, price: '0.00' }, {}, '免费'],
  [{ sale_price: 0 }, {}, '免费'],
  [{}, {}],
  [{ sale_price: 0, price: 0 }, { isIos: true }],
])('the seckill %o with %o costs %s', (item, own, text) => {
  const price = seckillPrice(item, { isIos: false, isIosPay: false, isShop: true, ...own })
  expect(price && price.sign + price.amount).toBe(text)
})
