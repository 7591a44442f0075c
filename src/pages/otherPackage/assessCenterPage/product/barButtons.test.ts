/*
 * Checks which texts `barButtons` gives for a store, a visitor or user, and the terms of a test,
 * from left to right.
 */
import { expect, it } from 'vitest'
import type { AssessInfo } from '@/common/api/productDetail'
import { barButtons } from './barButtons'

// In the third row, the string "1" counts as the pay mode, and three earlier answers bring no
// report button, because the offer to buy returns first.
it.each([
  ['shop', 'visitor', { pay_mode: 2, price: '9.90' }, ['立即抢购']],
  ['shop', 'user', { pay_mode: 1, price: '9.90' }, ['立即抢购']],
  ['shop', 'user', { pay_mode: '1', price: '0.00', answer_count: 3 }, ['免费领取']],
  ['shop', 'user', { pay_mode: 1, power: 1, price: '9.90' }, ['开始测评']],
  ['shop', 'user', { pay_mode: 1, power: 2, answer_count: '3' }, ['查看报告', '开始测评']],
  ['shop', 'user', { pay_mode: 2, price: '9.90' }, ['开始测评']],
  ['shop', 'user', { pay_mode: 0, price: '9.90', answer_count: 1 }, ['查看报告', '开始测评']],
  ['college', 'visitor', { pay_mode: 1, price: '9.90' }, ['去学习']],
  ['college', 'user', { pay_mode: 1, price: '9.90' }, ['开始测评']],
  ['college', 'user', { pay_mode: 1, price: '9.90', answer_count: 1 }, ['查看报告', '开始测评']],
  ['neither', 'user', { pay_mode: 1, power: 1 }, []],
])('store: %s, a %s with %o sees the buttons %j', (store, who, { power = 0, price = '0', ...info }: Terms, texts) => {
  // The price goes into the first spec, where `barButtons` reads it.
  const specs = [{ id: 1, name: '', sale_price: price }]
  const visit = { isShop: store === 'shop', isCollege: store === 'college', isLogin: who === 'user' }
  // The zero stands before the spread, so a row can override `answer_count`.
  const buttons = barButtons({ power, specs, assess_info: { answer_count: 0, ...info } as AssessInfo }, visit)
  expect(buttons.map(({ text }) => text)).toEqual(texts)
})

type Terms = Partial<AssessInfo> & { power?: number; price?: string }
