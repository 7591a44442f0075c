import { expect, it } from 'vitest'
import { saleAmount, salePrice } from './salePrices'

it.each<[value: string | number | null | undefined, display: object, amount?: string, price?: string]>([
  ['12.50', {}, '¥12.50', '¥12.50'],
  [0, {}, '¥0', '¥0'],
  ['12.50', { isShop: false }, '¥12.50', '¥12.50'],
  ['12.50', { isIos: true }, '12.50'],
  ['12.50', { isIos: true, isIosPay: true }, '12.50', '12.50'],
  [undefined, {}],
  [null, {}],
  ['', {}],
])('%j with %o reads %s as an amount and %s as the price', (value, own, amount, price) => {
  const display = { isIos: false, isIosPay: false, isShop: true, ...own }
  const texts = [saleAmount, salePrice].map((rule) => rule(value, display)).map((it) => it && it.sign + it.amount)
  expect(texts).toEqual([amount, price])
})
