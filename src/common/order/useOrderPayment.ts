import { usePayment, type Sale } from '@/common/payment/usePayment'
import { paidOrders } from './paidOrders'

/** Pays for an order in the shop, and remembers that it was paid on this phone. */
export function useOrderPayment({ paidAtOnce, paid, ...sale }: Sale) {
  return usePayment({
    ...sale,
    paidAtOnce(order) {
      paidOrders.add(order.order_id)
      return paidAtOnce(order)
    },
    paid(order) {
      paidOrders.add(order.order_id)
      return paid(order)
    },
  })
}
