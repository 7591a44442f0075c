/*
 * Checks that the minus sign moves before the currency, and that an empty currency keeps its
 * spaces.
 */
import { expect, it } from 'vitest'
import { movementText } from './movementText'

it.each([
  ['200.00', '¥', '¥ 200.00'],
  ['0', '¥', '¥ 0'],
  ['-187.80', '¥', '- ¥ 187.80'],
  [-3, '', '-  3'],
  ['200.00', '', ' 200.00'],
])('%s after "%s" reads "%s"', (amount, yuan, text) => {
  expect(movementText(amount, yuan)).toBe(text)
})
