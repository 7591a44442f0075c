import { OrderStatus, type OrderStatusName } from '@/common/api/statuses'
import type { Order } from '@/common/api/user'
import { isValue } from '@/common/utils/loose'

/** Whether the order has one of these statuses. They are names, because a number could be the status of another record. */
export const hasStatus = ({ status }: Pick<Order, 'status'>, ...names: OrderStatusName[]) =>
  names.some((name) => isValue(status, OrderStatus[name]))

export const afterSaleStatuses: OrderStatusName[] = ['afterSaleRequested', 'afterSaleUnderWay', 'refunded']

/** With one of these statuses, the user may be able to track a parcel. They can't for an exchanged order. */
export const shippedStatuses: OrderStatusName[] = ['partlyShipped', 'shipped', 'done', ...afterSaleStatuses]

/** Whether a parcel has been sent. Until then, `send_time` is 0 or empty. After that, it is a date or a number. */
export const isSent = ({ send_time }: Pick<Order, 'send_time'>) => !!send_time && !isValue(send_time, 0)

/** Whether the user can track a parcel. */
export const isShipped = (order: Pick<Order, 'status' | 'send_time'>) =>
  hasStatus(order, ...shippedStatuses) && isSent(order)
