import type { Order } from '@/common/api/user'
import { isValue } from '@/common/utils/loose'

/** A parcel has left. The server says when, as a date or a number, and says 0 or nothing before. */
export const isSent = ({ send_time }: Pick<Order, 'send_time'>) => !!send_time && !isValue(send_time, 0)
