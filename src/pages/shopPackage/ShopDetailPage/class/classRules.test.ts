/*
 * Checks the class page's button, the prices of the products inside a class, and how the tabs grow
 * over several loads.
 */
import { expect, it } from 'vitest'
import type { ClassContent } from '@/common/api/productDetail'
import { classButton, contentPrice, descriptionTab, tabsAfterLoad } from './classRules'

const android = { isIos: false, isIosPay: false }
const ios = { isIos: true, isIosPay: false }
const iosWithPay = { isIos: true, isIosPay: true }

// Signed out, the button orders even on iOS without payments. Once signed in, ownership is checked
// before the device, so an owner on iOS reads that it is bought.
it.each([
  [0, false, ios, '立即抢购', true],
  [0, true, android, '立即抢购', true],
  ['0', true, iosWithPay, '立即抢购', true],
  [0, true, ios, 'IOS支付暂不可用', false],
  [1, true, ios, '已购买', false],
  [2, true, android, '已购买', false],
])('power %s, signed in %s, on %o: "%s"', (power, isLogin, device, text, orders) => {
  expect(classButton(power, isLogin, device)).toEqual({ text, orders })
})

// Kind 1 keeps its price on iOS without payments, while kind 3 loses it. An empty price shows
// nothing rather than free.
it.each([
  ['99.00', 3, iosWithPay, { sign: '¥', amount: '99.00' }],
  ['0.00', 3, android, { sign: '', amount: '限免' }],
  ['0.00', 3, ios, undefined],
  ['', 3, android, undefined],
  ['12.50', 1, ios, { sign: '¥', amount: '12.50' }],
])('a product in a class with the price %s and kind %s on %o shows %o', (sale_price, product_type, device, price) => {
  expect(contentPrice({ sale_price, product: { product_type } } as ClassContent['content'], device)).toEqual(price)
})

// Tabs from one load follow the order of `kinds`, but a later load appends: the course tab lands
// behind the live one. A count that drops to 0 removes nothing.
it.each([
  ['详情 题库 题集', [{ class_course_number: 0, class_tiji_number: '2', class_tiku_number: 1 }]],
  ['详情 直播课 课程', [{ class_live_number: 1 }, { class_course_number: 3, class_live_number: 1 }]],
  ['详情 直播课', [{ class_live_number: 1 }, { class_live_number: 0 }]],
  ['详情', [{ product_type: 3, class_course_number: 3 }]],
])('the tabs are "%s" after the loads %j', (names, loads) => {
  let tabs = [descriptionTab]
  // The spread comes last, so the final row's `product_type: 3` replaces 4 and no tab is added.
  for (const counts of loads) tabs = tabsAfterLoad(tabs, { product_type: 4, ...counts })
  expect(tabs.map(({ name }) => name).join(' ')).toBe(names)
})
