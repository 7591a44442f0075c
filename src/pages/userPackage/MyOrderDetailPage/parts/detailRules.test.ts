/*
 * Checks which buttons, sums and times an order gets, from orders that have just the fields that
 * matter to each rule.
 */
import { expect, it } from 'vitest'
import type { Order } from '@/common/api/user'
import { amountRows, detailButtons, timeRows } from './detailRules'

const parcel = { express_info: { name: '顺丰速运', no: 'SF1' } }

// A parcel can be confirmed without tracking: status 3 with a `send_time` but no `express_info`
// offers '确认收货' and leaves out '查看物流'. Without `hasEntity` or `allEntity`, status 1 offers
// nothing.
it.each([
  [0, { hasEntity: 1 }, '取消订单 继续支付'],
  [1, { hasEntity: 1, express_info: '' }, '申请售后'],
  [1, { allEntity: '1' }, '申请售后'],
  [1, {}, ''],
  [2, { hasEntity: 1, ...parcel }, '申请售后 查看物流'],
  ['3', { hasEntity: 1, ...parcel }, '申请售后 查看物流 确认收货'],
  [3, { hasEntity: 1, send_time: '2025-03-05 09:12:00' }, '申请售后 确认收货'],
  [4, { hasEntity: 1, is_comment: 0, cancomment: 1, ...parcel }, '申请售后 查看物流 去评价'],
  [4, { is_comment: 1, cancomment: 1 }, ''],
  [4, { is_comment: 0, cancomment: 0 }, ''],
  [5, parcel, ''],
  [6, { hasEntity: 1, ...parcel }, '查看物流 撤销售后 售后进度'],
  [7, { hasEntity: 1 }, '售后进度'],
  [8, parcel, '查看物流 售后进度'],
  [9, { hasEntity: 1, ...parcel }, ''],
])('status %s with %o: %s', (status, order, texts) => {
  // Joining the buttons checks their order too. An empty text means that there are none.
  expect(detailButtons({ status, ...order } as Order).join(' ')).toBe(texts)
})

it('leaves out the sums and the times that an order doesn’t have', () => {
  // The price stays although it is "0.00", while the equal shipping fee goes. The fees that are
  // missing altogether are left out as well.
  const order = {
    status: 4,
    order_price: '0.00',
    shipping_fee: '0.00',
    discount: '5.00',
    create_time: '8:00',
    payment_time: '8:05',
    send_time: 0,
    confirm_time: '',
  } as Order
  expect(amountRows(order).map(({ label }) => label)).toEqual(['商品总价', '优惠折扣'])
  expect(timeRows(order).map(({ label }) => label)).toEqual(['创建时间', '支付时间'])
})
