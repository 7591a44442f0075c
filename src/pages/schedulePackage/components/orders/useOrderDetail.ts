import { watch } from 'vue'
import { apiScheduleOrderDetail, type ScheduleOrderRecord } from '@/common/api/ScheduleOrder'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { onPageShow, usePage } from '@/platform/pages'

/**
 * The life of an order's page: it loads at every show and is called by the order's state. A failure leaves what is shown.
 * The id leads to one kind of order alone, which the page names.
 */
export function useOrderDetail<Order extends ScheduleOrderRecord>(
  order_id: Loose,
  titleOf = ({ status_str }: Order) => status_str,
) {
  const page = usePage()
  const order = useRequest(() => apiScheduleOrderDetail({ order_id }) as Promise<Order>, { auto: false })
  watch(order.data, (answer) => page.setTitle(answer ? titleOf(answer) : '订单详情'))
  onPageShow(order.refresh)
  onUserChange(order.restart)

  return order
}
