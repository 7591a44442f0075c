import { RefundStatus, type OrderStatusName } from '../../src/common/api/statuses.ts'
import type { OrderTab, UserPaths } from '../../src/common/api/user'
import { askRefund, confirmReceipt, refundable, refundSteps, sendBack, withdrawRefund } from '../rules/afterSale.ts'
import { callMerchant } from '../rules/merchant.ts'
import { hasStatus } from '../rules/orders.ts'
import { couriers, traceOf } from '../rules/parcels.ts'
import { cancelOrder } from '../rules/payments.ts'
import { reviewOrder } from '../rules/reviews.ts'
import { pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

const refundNames: Record<string, string> = { REFUND: '仅退款', RETURN: '退货退款', BARTER: '换货' }

const tabs: Record<Exclude<OrderTab, 'all'>, OrderStatusName[]> = {
  unpay: ['unpaid'],
  unship: ['toShip', 'partlyShipped'],
  unrecive: ['shipped'],
  uncomment: ['done'],
  refund: ['afterSaleRequested', 'afterSaleUnderWay', 'refunded', 'exchanged', 'clockInReward'],
}

/** What users do with their own shop orders. */
export const userOrders: Handlers<UserPaths> = {
  '/user/orderList': ({ status, ...page }, { me }) => {
    const rows = me().has.orders.filter((order) => status === 'all' || hasStatus(order, ...tabs[status]))
    return pageOf(status === 'uncomment' ? rows.filter(({ is_comment }) => !is_comment) : rows, page)
  },
  '/user/orderDetail': ({ id, show_refund_text }, { me }) => {
    const order = rowOf(me().has.orders, id)
    if (show_refund_text === 1) {
      return {
        ...order,
        refundtext: ['不想要了', '商品与描述不符', '商品有破损', '其他'],
        can_refund_money: refundable(order),
      }
    }
    return show_refund_text === 2 ? { ...order, refund: order.refunds[0] } : order
  },
  '/user/cancelreson': (_, { me }) => me() && ['暂时不想买了', '选错了商品或规格', '忘记使用优惠券', '其他原因'],
  '/user/cancelOrder': ({ order_id }, { me, world }) => cancelOrder(world, me(), rowOf(me().has.orders, order_id)),
  '/user/confirmReceiving': ({ order_id }, { me }) => confirmReceipt(rowOf(me().has.orders, order_id)),
  '/user/expressQuery': ({ order_id }, { me }) => traceOf(rowOf(me().has.orders, order_id)),
  '/user/creatEvaluate': ({ order_id, content }, { me }) => reviewOrder(rowOf(me().has.orders, order_id), content),

  '/user/chooseRefundData': ({ order_id, selids }, { me }) => ({
    refund_money: refundable(rowOf(me().has.orders, order_id), selids),
  }),
  '/user/applyRefund': ({ order_id, ...request }, { me, world }) => {
    const order = rowOf(me().has.orders, order_id)
    askRefund(world.newId(), order, request)
    callMerchant(order)
  },
  '/user/revokeRefund': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    withdrawRefund(order)
    callMerchant(order)
  },
  '/user/expresslist': (_, { me }) => me() && couriers,
  '/user/addrefundNumber': ({ refund_id, express, number }, { me }) => {
    const requests = me().has.orders.flatMap((order) =>
      order.refunds.map((refund) => ({ id: refund.id, refund, order })),
    )
    const { refund, order } = rowOf(requests, refund_id)
    sendBack(refund, { express, number })
    callMerchant(order)
  },
  '/user/refundList': ({ order_id }, { me }) =>
    rowOf(me().has.orders, order_id).refunds.map((refund) => ({
      ...refund,
      typename: refundNames[refund.type],
      refund_status_name: refundSteps[refund.refund_status],
      platform: Number(refund.refund_status !== RefundStatus.requested),
    })),
}
