import { expect, it, vi } from 'vitest'
import { paidOrders } from '@/common/order/paidOrders'
import { listButtons } from './listRules'

const sent = '2025-03-05 09:12:00'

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
  paidOrders.add('2')
  const order = { id: 2, status: 0, send_time: 0 }
  expect(listButtons(order)).toEqual([])
  vi.advanceTimersByTime(5 * 60_000)
  expect(listButtons(order)).toEqual(['取消订单', '继续支付'])
})
