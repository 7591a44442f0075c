/*
 * Checks the buy button's text by price, coupon and sign-in.
 */
import { expect, it } from 'vitest'
import type { CouponSummary } from '@/common/api/records'
import { buyText } from './purchase'

const coupon = { id: 5 } as CouponSummary

// A visitor gets the plain text despite the coupon, and a free price outranks the coupon.
it.each([
  [{ sale_price: '9.90', coupon }, false, '¥', '立即购买'],
  [{ sale_price: '9.90' }, true, '¥', '立即购买¥ 9.90'],
  [{ sale_price: '9.90', coupon }, true, '¥', '立即购买(券后)¥ 9.90'],
  [{ sale_price: 9.9 }, true, '', '立即购买 9.9'],
  [{ sale_price: '0.00', coupon }, true, '¥', '免费领取'],
])('for %o, signed in: %s, currency sign "%s", the button says "%s"', (product, isLogin, yuan, text) => {
  expect(buyText(product, isLogin, yuan)).toBe(text)
})
