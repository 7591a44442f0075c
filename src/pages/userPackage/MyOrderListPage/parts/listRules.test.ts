import { expect, it } from 'vitest'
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
  expect(listButtons({ status, send_time }).join(' ')).toBe(texts)
})
