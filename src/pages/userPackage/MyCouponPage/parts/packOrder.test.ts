/*
 * Checks a sold coupon's text, with its leading space, and undefined for kind 99.
 */
import { expect, it } from 'vitest'
import { termsOf } from './packOrder'

it.each([
  [1, ' 立减5'],
  ['2', ' 满99立减5'],
  [99, undefined],
])('a coupon of kind %s reads "%s"', (discount_type, text) => {
  expect(termsOf({ discount_type, discount_amount: '5', min_pay_amount: 99 })).toBe(text)
})
