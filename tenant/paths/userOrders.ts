import type { UserPaths } from '../../src/common/api/user'
import { now } from '../rules/dates.ts'
import { askRefund, expectStatus, refundable } from '../rules/orders.ts'
import { pageOf, Refused, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

const refundNames: Record<string, string> = { REFUND: '仅退款', RETURN: '退货退款', BARTER: '换货' }
const refundSteps: Record<string, string> = {
  0: '买家已撤销',
  1: '等待商家处理',
  2: '已退款',
  108: '商家同意退货',
  110: '买家已寄回商品',
  113: '商家已收到商品',
  114: '换货商品已寄出',
}

type Status = Parameters<UserPaths['/user/orderList']>[0]['status']

const tabs: Record<Status, number[]> = {
  all: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
  unpay: [0],
  unship: [1, 2],
  unrecive: [3],
  uncomment: [4],
  refund: [6, 7, 8, 9],
}

/** What users do with their shop orders. Each sees his own only. */
export const userOrders: Handlers<UserPaths> = {
  '/user/orderList': ({ status, ...page }, { me }) => {
    const rows = me().has.orders.filter((order) => tabs[status].includes(Number(order.status)))
    return pageOf(status === 'uncomment' ? rows.filter(({ is_comment }) => !is_comment) : rows, page)
  },
  '/user/orderDetail': ({ id, show_refund_text }, { me }) => {
    const order = rowOf(me().has.orders, id)
    if (show_refund_text === 1) {
      return {
        ...order,
        refundtext: ['不想要了', '商品与描述不符', '商品有破损', '其他'],
        can_refund_money: order.pay_price,
      }
    }
    return show_refund_text === 2 ? { ...order, refund: order.refunds[0] } : order
  },
  '/user/cancelreson': () => ['暂时不想买了', '选错了商品或规格', '忘记使用优惠券', '其他原因'],
  '/user/cancelOrder': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 0)
    order.status = 5
  },
  '/user/confirmReceiving': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 3)
    Object.assign(order, { status: 4, confirm_time: now() })
  },
  '/user/expressQuery': ({ order_id }, { me }) => {
    const { send_time } = rowOf(me().has.orders, order_id)
    if (!send_time) return []
    return [
      { status: '运输中', time: String(send_time), content: '快件已离开【昆明转运中心】，发往收件地' },
      { status: '已揽收', time: String(send_time), content: '商家已发货，快递员已取件' },
    ]
  },
  '/user/creatEvaluate': ({ order_id, content }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 4)
    if (order.is_comment) throw new Refused('订单已评价')
    Object.assign(order, { is_comment: 1, review: content })
  },

  '/user/chooseRefundData': ({ order_id, selids }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    return { refund_money: refundable(order, selids) }
  },
  '/user/applyRefund': ({ order_id, ...request }, { me, world }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 1, 2, 3, 4)
    askRefund(world.newId(), order, request)
  },
  '/user/revokeRefund': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 6, 7)
    order.refunds[0].refund_status = 0
    order.status = order.statusBefore
  },
  '/user/expresslist': () => ({ SF: '顺丰速运', YTO: '圆通速递', ZTO: '中通快递', STO: '申通快递', EMS: '邮政EMS' }),
  '/user/addrefundNumber': ({ refund_id, express, number }, { me }) => {
    const refund = rowOf(
      me().has.orders.flatMap(({ refunds }) => refunds),
      refund_id,
    )
    if (refund.refund_status !== 108) throw new Refused('商家还没有同意退货')
    Object.assign(refund, { refund_status: 110, return_shipping: { express, number }, backUntil: 0 })
  },
  '/user/refundList': ({ order_id }, { me }) =>
    rowOf(me().has.orders, order_id).refunds.map((refund) => ({
      ...refund,
      typename: refundNames[refund.type],
      refund_status_name: refundSteps[refund.refund_status],
      platform: refund.refund_status === 1 ? 0 : 1,
    })),
}
