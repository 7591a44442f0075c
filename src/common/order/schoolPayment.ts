import type { Loose } from '@/common/api/records'
import { schoolPayments } from '@/common/api/statuses'
import { atCode } from '@/common/utils/loose'

type Order = { status: Loose }

/** Whether an order at a school is unpaid, paid or refunded. Undefined if the app doesn't know the status. */
export const paymentOf = ({ status }: Order) => atCode(schoolPayments, status)

export const isRefunded = (order: Order) => paymentOf(order) === 'refunded'
