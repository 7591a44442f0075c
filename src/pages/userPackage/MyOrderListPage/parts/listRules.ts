/*
 * Holds the tabs and status texts of the order list, and derives the buttons of a listed order
 * from its status, its send time and the payments made on this phone.
 */
import { OrderStatus } from '@/common/api/statuses'
import type { Order, OrderTab } from '@/common/api/user'
import { paidOrders } from '@/common/order/paidOrders'
import { hasStatus, isShipped } from '../../components/order/orderStatus'

export const tabs: { name: string; key: OrderTab }[] = [
  { name: '全部', key: 'all' },
  { name: '待付款', key: 'unpay' },
  { name: '待发货', key: 'unship' },
  { name: '待收货/使用', key: 'unrecive' },
  { name: '待评价', key: 'uncomment' },
  { name: '退款/售后', key: 'refund' },
]

/**
 * The `Record` type demands a text for each status, so a new member of `OrderStatus` doesn't
 * compile without one.
 */
export const statusTexts: Record<OrderStatus, string> = {
  [OrderStatus.unpaid]: '待付款',
  [OrderStatus.toShip]: '待发货',
  [OrderStatus.partlyShipped]: '部分发货',
  [OrderStatus.shipped]: '待收货',
  [OrderStatus.done]: '已完成',
  [OrderStatus.closed]: '交易关闭',
  [OrderStatus.afterSaleRequested]: '申请售后',
  [OrderStatus.afterSaleUnderWay]: '售后中',
  [OrderStatus.refunded]: '退款完成',
  [OrderStatus.exchanged]: '换货完成',
  [OrderStatus.clockInReward]: '打卡返现',
}

export type ListButton = '取消订单' | '继续支付' | '查看物流' | '确认收货'

/** The buttons for what the user can do with an order without opening it. */
export function listButtons(order: Pick<Order, 'id' | 'status' | 'send_time'>): ListButton[] {
  // This must come before the check for unpaid: the server may still call an order unpaid that
  // this phone has paid, and the user could pay twice.
  if (paidOrders.isUnconfirmed(order)) return []
  if (hasStatus(order, 'unpaid')) return ['取消订单', '继续支付']
  const buttons: ListButton[] = []
  // The two checks are independent. Status 3 with a send time gives both buttons, and with a send
  // time of 0 only "确认收货".
  if (isShipped(order)) buttons.push('查看物流')
  if (hasStatus(order, 'shipped')) buttons.push('确认收货')
  return buttons
}
