import type { Order } from '@/common/api/user'
import { isSent } from '@/common/order/isSent'
import { isValue } from '@/common/utils/loose'

/** The order has one of these statuses. */
export const hasStatus = ({ status }: Pick<Order, 'status'>, ...codes: number[]) =>
  codes.some((code) => isValue(status, code))

/** There is a parcel to follow. */
export const isShipped = (order: Pick<Order, 'status' | 'send_time'>) =>
  hasStatus(order, 2, 3, 4, 6, 7, 8) && isSent(order)
