import { expect, it } from 'vitest'
import { isBeingCut, kindOf, priceLabelOf, refundOf, stateOf } from './cardOrders'

it.each([
  [3, 0, '限时', '待付款', '实付款', false],
  ['4', '0', '砍价', '砍价中', '已砍至', true],
  [4, 1, '砍价', '待付款', '已砍至', false],
  [5, 0, undefined, '待付款', '已砍至', false],
])('the texts of an order of type %s with status %s', (order_type, status, kind, state, priceLabel, isCut) => {
  const order = { order_type, status, status_str: '待付款' }
  expect([kindOf(order), stateOf(order), priceLabelOf(order), isBeingCut(order)]).toEqual([
    kind,
    state,
    priceLabel,
    isCut,
  ])
})

it.each([
  ['644.00', '644.00'],
  ['0.00', '1288.00'],
])('with a refund_money of %s, the order shows a refund of %s', (refund_money, told) => {
  expect(refundOf({ refund_money, pay_price: '1288.00' })).toBe(told)
})
