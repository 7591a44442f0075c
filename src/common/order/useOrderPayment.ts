import type { Loose } from '@/common/api/records'
import { apiScheduleOrderDetail } from '@/common/api/ScheduleOrder'
import { OrderStatus } from '@/common/api/statuses'
import { apiUserOrderDetail } from '@/common/api/user'
import { usePayment, type Sale } from '@/common/payment/usePayment'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { paidOrders, paidSchoolOrders } from './paidOrders'
import { paymentOf } from './schoolPayment'

/** The server keeps an order of the sale. The order's status says whether it is paid. */
type OrderSale = Omit<Sale, 'isKnown' | 'remember'>

type Order = { status: Loose }

/** All codes above 0 belong to paid orders, except those of cancelled orders. The answer is empty if there is no order yet. */
const isPaid = (order: Order, isCancelled: (order: Order) => boolean) =>
  aboveZero(unlessEmpty(order)?.status) && !isCancelled(order)

/** Pays for an order in the shop. */
export const useOrderPayment = (sale: OrderSale) =>
  usePayment({
    ...sale,
    isKnown: async ({ order_id }) =>
      isPaid(await apiUserOrderDetail({ id: order_id }), ({ status }) => isValue(status, OrderStatus.closed)),
    remember: ({ order_id }) => paidOrders.add(order_id),
  })

/** Pays for an order at a school: a class, membership cards or a bargain. */
export const useSchoolPayment = (sale: OrderSale) =>
  usePayment({
    ...sale,
    isKnown: async ({ order_id }) =>
      isPaid(await apiScheduleOrderDetail({ order_id }), (order) => paymentOf(order) === 'unpaid'),
    remember: ({ order_id }) => paidSchoolOrders.add(order_id),
  })
