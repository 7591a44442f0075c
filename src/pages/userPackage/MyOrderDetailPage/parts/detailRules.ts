/*
 * Derives what the detail page of an order shows from the order's status and a few of its fields:
 * a heading, the buttons, the sums and the times. The functions change nothing and don't depend on
 * each other, so they can be called in any order. One outside state matters: `paidOrders` can hide
 * the buttons of an order that still has the status unpaid.
 */
import { OrderStatus, returnableStatuses } from '@/common/api/statuses'
import type { Order } from '@/common/api/user'
import { paidOrders } from '@/common/order/paidOrders'
import { aboveZero, isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { afterSaleStatuses, hasStatus, isSent, shippedStatuses } from '../../components/order/orderStatus'

interface State {
  icon: string
  title: string
  note?: string
}

const parcel = 'tosend'

/** What the page shows for each status of an order. */
export const states: Record<OrderStatus, State> = {
  [OrderStatus.unpaid]: { icon: parcel, title: '待付款' },
  [OrderStatus.toShip]: { icon: parcel, title: '待发货', note: '已付款等待商家发货' },
  [OrderStatus.partlyShipped]: { icon: parcel, title: '部分发货', note: '其余商品等待商家发货' },
  [OrderStatus.shipped]: { icon: 'logistics', title: '待收货', note: '商家已发货' },
  [OrderStatus.done]: { icon: 'passed', title: '交易完成', note: '买家已收货' },
  [OrderStatus.closed]: { icon: parcel, title: '交易关闭' },
  [OrderStatus.afterSaleRequested]: { icon: parcel, title: '申请售后', note: '买家发起售后，商家处理中' },
  [OrderStatus.afterSaleUnderWay]: { icon: parcel, title: '申请售后', note: '买家发起售后，商家处理中' },
  [OrderStatus.refunded]: { icon: parcel, title: '售后完成', note: '卖家已退款' },
  [OrderStatus.exchanged]: { icon: parcel, title: '售后完成', note: '卖家换货完成' },
  [OrderStatus.clockInReward]: { icon: parcel, title: '售后完成', note: '打卡返现' },
}

/**
 * The text of a button is also its identity, so the type catches a mistyped text in `offered`.
 */
export type DetailButton =
  '取消订单' | '继续支付' | '申请售后' | '查看物流' | '确认收货' | '去评价' | '撤销售后' | '售后进度'

/** The buttons for everything that the user can do with an order. */
export function detailButtons(order: Order) {
  const isReviewable = isValue(order.is_comment, 0) && isOne(order.cancomment)
  // While `paidOrders` reports the order as unconfirmed, the user can neither pay again nor
  // cancel, even though the status still says unpaid.
  const isToPay = hasStatus(order, 'unpaid') && !paidOrders.isUnconfirmed(order)
  // The order of these rows is the order of the buttons. The conditions are independent, so
  // several can hold at once: a shipped order with physical goods and tracking data offers '申请售后',
  // '查看物流' and '确认收货'.
  const offered: [DetailButton, boolean][] = [
    ['取消订单', isToPay],
    ['继续支付', isToPay],
    ['申请售后', hasStatus(order, ...returnableStatuses) && (isOne(order.hasEntity) || isOne(order.allEntity))],
    ['查看物流', hasStatus(order, ...shippedStatuses) && !!unlessEmpty(order.express_info)],
    ['确认收货', hasStatus(order, 'shipped')],
    ['去评价', hasStatus(order, 'done') && isReviewable],
    ['撤销售后', hasStatus(order, 'afterSaleRequested')],
    ['售后进度', hasStatus(order, ...afterSaleStatuses)],
  ]
  return offered.filter(([, isOffered]) => isOffered).map(([button]) => button)
}

/** The sums that make up the amount due. A sum of 0 is left out, except the price. */
export function amountRows(order: Order) {
  // The discount has to be a positive sum, or the filter below would drop it. `isOff` marks it as
  // a sum to subtract.
  const rows = [
    { label: '运费', amount: order.shipping_fee },
    { label: '会员费', amount: order.vip_level_fee },
    { label: '省钱卡费', amount: order.card_fee },
    { label: '优惠折扣', amount: order.discount, isOff: true },
  ]
  // The price stands outside the filter, so a free order still has a row.
  return [{ label: '商品总价', amount: order.order_price }, ...rows.filter(({ amount }) => aboveZero(amount))]
}

/**
 * The rows follow the course of an order. The status decides which times can appear, and the last
 * two also need a value of their own.
 */
export function timeRows(order: Order) {
  const rows = [{ label: '创建时间', value: order.create_time }]
  if (hasStatus(order, 'toShip', ...shippedStatuses)) rows.push({ label: '支付时间', value: order.payment_time })
  // The status alone isn't enough here: an order that is done but has a `send_time` of 0 gets no
  // such row.
  if (hasStatus(order, ...shippedStatuses, 'exchanged') && isSent(order)) {
    // `rows` takes its type from the first entry, which holds a text, but `send_time` can be a
    // number.
    rows.push({ label: '发货时间', value: String(order.send_time) })
  }
  // An empty `confirm_time` is falsy, so it adds no row.
  if (hasStatus(order, 'done', ...afterSaleStatuses, 'exchanged') && order.confirm_time)
    rows.push({ label: '收货时间', value: order.confirm_time })
  return rows
}
