/*
 * Checks which benefits a membership shows, and in which order.
 */
import { expect, it } from 'vitest'
import { benefitsOf } from './benefits'

const vip = { name: '黄金会员', valid_name: '30天', privilege_count: 0 }

// Discount and shipping come first, then the codes in the server's order. Codes 3 and 7 have no
// benefit and are dropped, and '0.00' is no discount.
it.each([
  [{ discount: '8.5', is_free_shipping: 1, question_analysis: [2, 1] }, ['会员折扣', '享包邮', '智能模考', '题库解析']],
  [{ discount: '0.00', is_free_shipping: '0', question_analysis: ['6', 3, 7, 4] }, ['猜你会错', '错题巩固']],
  [{ discount: 0, is_free_shipping: 0 }, []],
])('a membership with %o has the benefits %o', (given, labels) => {
  expect(benefitsOf({ ...vip, ...given }).map(({ label }) => label)).toEqual(labels)
})
