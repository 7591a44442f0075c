import { expect, it } from 'vitest'
import { couponWords } from './couponKind'

it.each([
  ['1', '全场立减10元'],
  [2, '全场满100立减10元'],
  [99, '全场满100立减10元'],
])('a coupon of kind %s is offered with the text %s', (discount_type, text) => {
  expect(couponWords({ discount_type, discount_amount: 10, min_pay_amount: 100 }).offered).toBe(text)
})
