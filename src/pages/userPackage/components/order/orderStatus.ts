import { OrderStatus, type OrderStatusName } from '@/common/api/statuses'
import type { Order } from '@/common/api/user'
import { isValue } from '@/common/utils/loose'

/** The order has one of these statuses. They go by name, as a number could be the status of another record. */
export const hasStatus = ({ status }: Pick<Order, 'status'>, ...names: OrderStatusName[]) =>
  names.some((name) => isValue(status, OrderStatus[name]))

export const afterSaleStatuses: OrderStatusName[] = ['afterSaleRequested', 'afterSaleUnderWay', 'refunded']

/** An order with one of these statuses may have a parcel to follow. An exchanged one shows none. */
export const shippedStatuses: OrderStatusName[] = ['partlyShipped', 'shipped', 'done', ...afterSaleStatuses]

/** A parcel has left. The server says when, as a date or a number, and says 0 or nothing before. */
export const isSent = ({ send_time }: Pick<Order, 'send_time'>) => !!send_time && !isValue(send_time, 0)

/** There is a parcel to follow. */
export const isShipped = (order: Pick<Order, 'status' | 'send_time'>) =>
  hasStatus(order, ...shippedStatuses) && isSent(order)
