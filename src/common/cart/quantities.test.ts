/*
 * Checks the cart's quantity arithmetic without a server or a page. Tables feed in taps and typed
 * texts, and `limits` builds the limits from raw stock values as `limitsOf` reads them.
 */
import { expect, it } from 'vitest'
import type { CartLine } from '@/common/api/cart'
import { limitsOf, stepLine, stepTyped, typedQuantity } from './quantities'

const limits = (stock_num?: unknown, quantity?: unknown) => limitsOf({ specs: [{ stock_num }], quantity } as CartLine)

it.each([
  [2, 1, '3', { number: 3 }],
  [3, 1, '3', { refusal: '超出库存数量' }],
  [5, 1, 3, { number: 3 }],
  [2, 1, '0', { refusal: '超出库存数量' }],
  [2, 1, -1, { refusal: '超出库存数量' }],
  [2, 1, null, { number: 3 }],
  [5, -1, 3, { number: 4 }],
  [2, -1, 0, { number: 1 }],
  [1, -1, 3, { refusal: '数量不能再减少了哦' }],
] as const)('a line of %i pieces, changed by %i with a stock of %j, gives %o', (number, by, stock, outcome) => {
  expect(stepLine(number, by, limits(stock).stock)).toEqual(outcome)
})

// `limits` takes the stock, then the bound. With stock 9 and bound 20, '50' stays 50, because "+"
// leaves a number at or over the bound alone. '2.5' minus one gives 2, because it is rounded up to
// 3 first.
it.each([
  ['2', 1, limits(9), 3],
  ['9', 1, limits(9), 9],
  ['50', 1, limits(9), 9],
  ['4', 1, limits(9, '4'), 4],
  ['50', 1, limits(9, 20), 50],
  ['2', 1, limits(0), 2],
  ['1.5', 1, limits(9), 2],
  ['', 1, limits(9), 1],
  ['两个', 1, limits(9), 1],
  ['50', -1, limits(9), 49],
  ['2.5', -1, limits(9), 2],
  ['1', -1, limits(9), 1],
  ['-3', -1, limits(9), 1],
] as const)('in the dialog, %j changed by %i with the limits %o becomes %i', (text, by, within, number) => {
  expect(stepTyped(text, by, within)).toBe(number)
})

// The 22 nines consist of digits only, but exceed the safe integers, so they are no quantity.
it.each<[string, number?]>([
  ['1', 1],
  [' 010 ', 10],
  ['10000', 10000],
  ['0'],
  ['-3'],
  ['1.5'],
  ['1e3'],
  [''],
  ['9'.repeat(22)],
])('the text %j is the quantity %s', (text, number) => {
  expect(typedQuantity(text)).toBe(number)
})
