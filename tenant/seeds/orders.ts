import { OrderStatus, RefundStatus, type OrderStatusName } from '../../src/common/api/statuses.ts'
import type { GiftRecord } from '../../src/common/api/user'
import { askRefund, finish } from '../rules/afterSale.ts'
import { day, now } from '../rules/dates.ts'
import { proceed } from '../rules/merchant.ts'
import { createOrder, hasStatus } from '../rules/orders.ts'
import { ship } from '../rules/parcels.ts'
import type { ShopOrder } from '../state/order.ts'
import { addresses } from './addresses.ts'
import { firstSpecOf, productOf } from './products.ts'

/** The demo user's orders: some in every status, then older finished ones. `numbers` has the pieces by product id. */
const orderRows: [id: number, daysAgo: number, status: OrderStatusName, numbers: Record<number, number>][] = [
  [7014, 0, 'unpaid', { 305: 1 }],
  [7015, 0, 'unpaid', { 111: 1, 107: 3 }],
  [7013, 1, 'toShip', { 101: 1, 104: 2 }],
  [7016, 2, 'partlyShipped', { 109: 1, 110: 4 }],
  [7012, 3, 'shipped', { 102: 1, 103: 1 }],
  [7017, 6, 'done', { 127: 2, 111: 1, 112: 1, 113: 1, 114: 1, 115: 10, 118: 1, 125: 1 }],
  [7011, 9, 'done', { 105: 1 }],
  [7010, 12, 'closed', { 403: 1 }],
  [7009, 16, 'afterSaleRequested', { 103: 2 }],
  [7008, 21, 'afterSaleUnderWay', { 106: 1 }],
  [7018, 28, 'exchanged', { 120: 1 }],
  [7007, 35, 'refunded', { 201: 1 }],
  [7019, 44, 'clockInReward', { 1102: 1 }],
  [7006, 48, 'done', { 501: 1 }],
  [7005, 60, 'done', { 901: 1 }],
  [7004, 75, 'done', { 301: 1, 302: 1 }],
  [7003, 90, 'done', { 401: 1 }],
  [7002, 120, 'done', { 1001: 1, 1002: 1 }],
]

type GiftRow = [id: number, order: number, product: number, can_receive: number, is_receive: number, days?: number]

/** The gifts of these orders. A gift without a number of days doesn't expire. */
const giftRows: GiftRow[] = [
  [8004, 7013, 103, 1, 0, 14],
  [8003, 7013, 314, 1, 0],
  [8002, 7004, 308, 0, 1, -45],
  [8001, 7003, 104, 0, 0, -60],
]

/** Adds an after-sale request to a received order, and takes it as far as `status` says. */
function seedAfterSale(order: ShopOrder, status: OrderStatusName, create_time: string) {
  const selids = order.detail.map(({ od_id }) => od_id)
  const type = status === 'exchanged' ? 3 : 2
  askRefund(order.id + 2000, order, { selids, type, reason: '不想要了', explain: '买重复了' }, create_time)
  if (status === 'afterSaleUnderWay') proceed(order, RefundStatus.returnAgreed)
  if (status === 'refunded' || status === 'exchanged') finish(order, status, create_time)
}

export const createOrders = () =>
  orderRows.map(([id, daysAgo, status, numbers]) => {
    const wanted = Object.entries(numbers).map(([product, num]) => ({
      product: productOf(Number(product)),
      spec: firstSpecOf(Number(product)),
      num,
    }))
    const time = (daysLater: number, clock: string) => `${day(daysLater - daysAgo)} ${clock}`
    const create_time = daysAgo ? time(0, '10:24:36') : now()
    const order = createOrder(id, wanted, { create_time, user_address: addresses[0] })
    order.gifts = giftRows
      .filter(([, from]) => from === id)
      .map(([gift_id, , product]) => ({ ...productOf(product), gift_id }))
    order.status = OrderStatus[status]
    if (hasStatus(order, 'unpaid', 'closed')) return order

    // Paid from the balance, so that refunds appear in the balance log.
    Object.assign(order, { paidBy: 'yue', payment_time: time(0, '10:25:10') })
    if (status !== 'toShip' && order.hasEntity) ship(order, time(1, '09:12:00'))
    if (hasStatus(order, 'toShip', 'partlyShipped', 'shipped')) return order

    order.confirm_time = time(4, '18:05:22')
    if (order.hasEntity && status !== 'done') {
      order.status = OrderStatus.done
      seedAfterSale(order, status, time(5, '11:30:00'))
    }
    return order
  })

export const createGifts = () =>
  giftRows.map(([id, , product, can_receive, is_receive, days]): GiftRecord => {
    const receive_end_time = days ? `${day(days)} 23:59:59` : ''
    return {
      id,
      product: productOf(product),
      specs: firstSpecOf(product),
      can_receive,
      is_receive,
      receive_end_time,
    }
  })
