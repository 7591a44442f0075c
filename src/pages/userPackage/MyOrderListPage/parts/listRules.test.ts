/*
 * Checks which buttons the order list offers for each status, and that a payment on this phone
 * hides them for a while.
 */
import { expect, it, vi } from 'vitest'
import { purchases } from '@/common/payment/purchases'
import { listButtons } from './listRules'

vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ userId: 1 }) }))

const sent = '2025-03-05 09:12:00'

// Statuses and send times come as numbers or strings. A time of 0, '0' or '' means not sent:
// status 4 offers the logistics with `sent`, but nothing with ''.
it.each([
  [0, 0, '取消订单 继续支付'],
  ['0', '', '取消订单 继续支付'],
  [1, 0, ''],
  [2, sent, '查看物流'],
  [3, sent, '查看物流 确认收货'],
  ['3', 1741137120, '查看物流 确认收货'],
  [3, 0, '确认收货'],
  [3, '0', '确认收货'],
  [4, sent, '查看物流'],
  [4, '', ''],
  [5, 0, ''],
  [7, sent, '查看物流'],
  [9, sent, ''],
  [11, sent, ''],
])('status %s, sent %s: %s', (status, send_time, texts) => {
  expect(listButtons({ id: 1, status, send_time }).join(' ')).toBe(texts)
})

it('offers nothing for an order that was paid on this phone, until the server has called it unpaid for five minutes', () => {
  vi.useFakeTimers()
  const purchase = purchases.begin('order', { product: 103 })
  purchase.order_id = '2'
  purchases.enter(purchase, 'paid')
  const order = { id: 2, status: 0, send_time: 0 }
  // The purchase holds '2' and the order holds 2, so the ids must match across types.
  expect(listButtons(order)).toEqual([])
  vi.advanceTimersByTime(5 * 60_000)
  expect(listButtons(order)).toEqual(['取消订单', '继续支付'])
})
