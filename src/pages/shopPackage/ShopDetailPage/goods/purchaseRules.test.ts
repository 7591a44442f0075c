/*
 * Checks which purchase buttons appear for goods, and when iOS refuses them. Sold-out buttons are
 * written in parentheses, so that one list of texts covers both the wording and the state.
 */
import { expect, it } from 'vitest'
import type { ProductDetail } from '@/common/api/productDetail'
import { isRefusedOnIos, purchaseButtons } from './purchaseRules'

/**
 * Builds one specification per stock, by default a single one with 5 pieces. `fields` is spread
 * last and can override the kind.
 */
const goods = (fields: object, stocks: unknown[] = [5]) =>
  ({ product_type: 1, specs: stocks.map((stock_num) => ({ stock_num })), ...fields }) as ProductDetail

// One specification in stock is enough, so '0' and '3' keep both buttons active. Without
// specifications the goods count as sold out. Visitors, sales and kind 2 skip the stock check.
it.each([
  ['a visitor, whatever the goods', false, goods({ product_type: 2, is_seckill: 1 }, [0]), ['加入购物车', '立即购买']],
  ['one specification in stock', true, goods({}, ['0', '3']), ['加入购物车', '立即购买']],
  ['none in stock', true, goods({}, ['0', 0]), ['(加入购物车)', '(立即购买)']],
  ['no specifications', true, goods({}, []), ['(加入购物车)', '(立即购买)']],
  ['a seckill, even sold out', true, goods({ is_seckill: '1' }, [0]), ['立即抢购']],
  ['a discount on goods without a cart', true, goods({ product_type: 2, is_discount: 1 }), ['立即抢购']],
  ['goods without a cart, even sold out', true, goods({ product_type: '2' }, [0]), ['立即购买']],
])('the buttons for %s', (_, isLogin, product, expected) => {
  const buttons = purchaseButtons(product, isLogin)
  expect(buttons.map(({ text, isSoldOut }) => (isSoldOut ? `(${text})` : text))).toEqual(expected)
})

// Only free goods of kind 1 on iOS without payments are refused. A price of 0.01 is enough to
// pass.
it.each([
  [1, '0.00', { isIos: true, isIosPay: false }, true],
  [1, '0.01', { isIos: true, isIosPay: false }, false],
  [2, '0.00', { isIos: true, isIosPay: false }, false],
  [1, '0.00', { isIos: true, isIosPay: true }, false],
  [1, '0.00', { isIos: false, isIosPay: false }, false],
])('goods of type %i at %s with %o are refused: %s', (product_type, sale_price, phone, expected) => {
  expect(isRefusedOnIos(goods({ product_type, sale_price }), phone)).toBe(expected)
})
