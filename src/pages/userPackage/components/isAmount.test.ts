import { expect, it } from 'vitest'
import { isAmount } from './isAmount'

it.each(['0', '88', '88.80', '100.', '.5'])('%s is an amount', (typed) => expect(isAmount(typed)).toBe(true))

it.each(['', '.', '-1', '1e3', '1,000', '１００', '0x10', '1.2.3'])('"%s" is not an amount', (typed) =>
  expect(isAmount(typed)).toBe(false),
)
