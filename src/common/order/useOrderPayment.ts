import type { Loose } from '@/common/api/records'
import { apiScheduleOrderDetail } from '@/common/api/ScheduleOrder'
import { OrderStatus, ScheduleOrderStatus } from '@/common/api/statuses'
import { apiUserOrderDetail } from '@/common/api/user'
import { usePayment, type Sale } from '@/common/payment/usePayment'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { paidOrders, paidSchoolOrders } from './paidOrders'

/** The server keeps an order of the sale. The order's status says whether it is paid. */
type OrderSale = Omit<Sale, 'isKnown' | 'remember'>

/** All codes above 0 belong to paid orders, except the one for a cancelled order. The answer is empty if there is no order yet. */
function isPaid(order: { status: Loose }, cancelled: number) {
  const status = unlessEmpty(order)?.status
  return aboveZero(status) && !isValue(status, cancelled)
}

/** Pays for an order in the shop. */
export const useOrderPayment = (sale: OrderSale) =>
  usePayment({
    ...sale,
    isKnown: async ({ order_id }) => isPaid(await apiUserOrderDetail({ id: order_id }), OrderStatus.closed),
    remember: ({ order_id }) => paidOrders.add(order_id),
  })

/** Pays for an order at a school: a class, membership cards or a bargain. */
export const useSchoolPayment = (sale: OrderSale) =>
  usePayment({
    ...sale,
    isKnown: async ({ order_id }) => isPaid(await apiScheduleOrderDetail({ order_id }), ScheduleOrderStatus.cancelled),
    remember: ({ order_id }) => paidSchoolOrders.add(order_id),
  })
