/*
 * Pins down what a camp's main button says and starts for each stage, ownership and device, and
 * how a stage is worded with its day. Rows override only some fields of `shop`, so a row with `{}`
 * means a shop on a device other than iOS.
 */
import { expect, it } from 'vitest'
import type { CampPeriod } from '@/common/api/productDetail'
import { campButton, stageText } from './campRules'

const shop = { isShop: true, isIos: false, isIosPay: false }
const others = '新营期筹备中，看看其他'

// The same free period is claimed on Android but refused on iOS without payments, where the text
// also loses its currency sign. Owning a period leads to study in stages 2 and 4, but not in 1 or
// 3.
it.each([
  [{ stage: 2, power: 0, sale_price: '99.00' }, {}, '立即抢购 ¥99.00', 'order'],
  [{ stage: '2', power: '0', sale_price: '0.00' }, {}, '立即抢购 ¥0.00', 'claim'],
  [{ stage: 2, power: 0, sale_price: '0.00' }, { isIos: true }, '立即抢购 0.00', 'refuse'],
  [{ stage: 2, power: 0, sale_price: '99.00' }, { isIos: true, isIosPay: true }, '立即抢购 99.00', 'order'],
  [{ stage: 2, power: 1 }, { isIos: true }, '去学习', 'study'],
  [{ stage: 4, power: 1 }, {}, '去学习', 'study'],
  [{ stage: 4, power: 0 }, {}, others, 'seeOthers'],
  [{ stage: 1, power: 1 }, {}, others, 'seeOthers'],
  [{ stage: 3, power: 1 }, {}, others, 'seeOthers'],
  [undefined, {}, '已结束', undefined],
  [{ stage: 1, power: 0 }, { isShop: false }, '去学习', 'study'],
])('the period %o with %o offers "%s"', (period, display, text, action) => {
  expect(campButton(period as CampPeriod, true, { ...shop, ...display })).toEqual({ text, action })
})

it('sends a visitor to the sign-in page, even in a college and if the camp has ended', () => {
  expect(campButton(undefined, false, { ...shop, isShop: false })).toEqual({ text: '立即抢购', action: 'signIn' })
})

// Stage 3 has no day, so its name stands alone without a leading space.
it.each([
  [1, '03.01 状态'],
  ['4', '03.15 状态'],
  [3, '状态'],
])('stage %s reads "%s"', (stage, text) => {
  const period = { stage, stage_str: '状态', enroll_start_short: '03.01', open_start_short: '03.15' }
  expect(stageText(period as CampPeriod)).toBe(text)
})
