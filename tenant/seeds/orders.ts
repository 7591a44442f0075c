import type { GiftRecord } from '../../src/common/api/user'
import { day, now } from '../rules/dates.ts'
import { askRefund, createOrder } from '../rules/orders.ts'
import { firstSpecOf, productOf } from './products.ts'

/** The owner's orders: one in each state, then older ones that are done. */
const orderRows: [id: number, daysAgo: number, status: number, numbers: Record<number, number>][] = [
  [7014, 0, 0, { 305: 1 }],
  [7013, 1, 1, { 101: 1, 104: 2 }],
  [7012, 3, 3, { 102: 1, 103: 1 }],
  [7011, 9, 4, { 105: 1 }],
  [7010, 12, 5, { 403: 1 }],
  [7009, 16, 6, { 103: 2 }],
  [7008, 21, 7, { 106: 1 }],
  [7007, 35, 8, { 201: 1 }],
  [7006, 48, 4, { 501: 1 }],
  [7005, 60, 4, { 901: 1 }],
  [7004, 75, 4, { 301: 1, 302: 1 }],
  [7003, 90, 4, { 401: 1 }],
  [7002, 120, 4, { 1001: 1, 1002: 1 }],
]

type GiftRow = [id: number, order: number, product: number, can_receive: number, is_receive: number, days?: number]

/** What came with them. A gift without days left doesn't expire. */
const giftRows: GiftRow[] = [
  [8004, 7013, 103, 1, 0, 14],
  [8003, 7013, 314, 1, 0],
  [8002, 7004, 308, 0, 1, -45],
  [8001, 7003, 104, 0, 0, -60],
]

const user_address = {
  name: '李晓雯',
  phone: '13800000001',
  region: '云南省昆明市五华区',
  address: '学府路28号3栋602室',
}

/** How far the after-sale requests have got, by the state of their order. */
const refundProgress: Record<number, object> = {
  7: {
    refund_status: 108,
    is_agree: 1,
    backUntil: Date.now() + 6 * 86_400_000,
    refund_address_id: 1,
    back_address: '云南省昆明市盘龙区北京路566号2号仓',
    back_name: '售后组',
    back_phone: '4008001234',
  },
  8: { refund_status: 2, refund_time: `${day(-28)} 15:40:00` },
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
    const order = createOrder(id, wanted, { create_time, user_address })
    const isPaid = ![0, 5].includes(status)
    const isSent = isPaid && status > 1 && order.hasEntity
    if (isPaid) order.payment_time = time(0, '10:25:10')
    if (isSent) order.send_time = time(1, '09:12:00')
    if (isSent) order.express_info = { name: '顺丰速运', no: `SF1440${id}628` }
    if (isPaid && status > 3) order.confirm_time = time(4, '18:05:22')
    order.gifts = giftRows
      .filter(([, from]) => from === id)
      .map(([gift_id, , product]) => ({ ...productOf(product), gift_id }))
    if (status >= 6) {
      order.status = 4
      const selids = [order.detail[0].od_id]
      askRefund(id + 2000, order, { selids, type: 2, reason: '不想要了' }, time(5, '11:30:00'))
      Object.assign(order.refunds[0], refundProgress[status])
    }
    order.status = status
    for (const line of order.detail) line.order_status = status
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
