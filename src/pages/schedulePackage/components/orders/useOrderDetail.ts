import { watch } from 'vue'
import { apiScheduleOrderDetail, type ScheduleOrderRecord } from '@/common/api/ScheduleOrder'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { useConfirmation } from '@/common/payment/useConfirmation'
import { onUserChange } from '@/common/store/onUserChange'
import { sameId } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

/**
 * Loads the order of a page each time the page is shown, and sets the page's title. If a reload fails, the page keeps the old
 * order. The server returns the kind of order that belongs to the id, so the page has to say which `Order` it expects.
 */
export function useOrderDetail<Order extends ScheduleOrderRecord>(
  order_id: Loose,
  titleOf = ({ status_str }: Order) => status_str,
) {
  const page = usePage()
  const order = useRequest(() => apiScheduleOrderDetail({ order_id }) as Promise<Order>, { auto: false })
  watch(order.data, (answer) => page.setTitle(answer ? titleOf(answer) : '订单详情'))
  onPageShow(order.refresh)
  useConfirmation('schoolOrder', {
    concerns: (purchase) => sameId(purchase.order_id, order_id),
    reload: order.refresh,
  })
  onUserChange(order.restart)

  return order
}
