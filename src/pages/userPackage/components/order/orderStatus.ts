import type { Order } from '@/common/api/user'
import { isValue } from '@/common/utils/loose'

/** The order has one of these statuses. */
export const hasStatus = ({ status }: Pick<Order, 'status'>, ...codes: number[]) =>
  codes.some((code) => isValue(status, code))

/** A parcel has left. The server says when, as a date or a number, and says 0 or nothing before. */
export const isSent = ({ send_time }: Pick<Order, 'send_time'>) => !!send_time && !isValue(send_time, 0)

/** There is a parcel to follow. */
export const isShipped = (order: Pick<Order, 'status' | 'send_time'>) =>
  hasStatus(order, 2, 3, 4, 6, 7, 8) && isSent(order)
