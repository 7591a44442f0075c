import { expect, it } from 'vitest'
import type { Terms } from '../state/catalogue.ts'
import { priceLine } from './pricing.ts'

const promotion = { type: 2, off: 5.1, name: '' } as const
const zone = [
  { number: 2, discount: 9 },
  { number: '4', discount: '8.5' },
]

it.each<[string, number, Terms, number, number, number]>([
  ['pieces add up without a remainder', 19.9, {}, 3, 5970, 5970],
  ['a promotion lowers every piece', 15, { promotion }, 3, 4500, 2970],
  ['what is free stays free', 0, { promotion, zone }, 2, 0, 0],
  ['a first piece is not lowered', 39.8, { zone }, 1, 3980, 3980],
  ['a rule lowers the piece that it names alone', 39.8, { zone }, 3, 11940, 11542],
  ['rules take the promoted price, to the nearest fen', 15, { promotion, zone }, 5, 7500, 4703],
])('%s', (_, price, terms, pieces, full, due) => {
  expect(priceLine({ price }, terms, pieces)).toEqual({ full, due })
})
