import { CardOrderType, type ActivityOrder } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { aboveZero, isValue } from '@/common/utils/loose'

/** The texts of card orders that don't come from the server. */

type Order = Pick<ActivityOrder, 'order_type' | 'status' | 'status_str'>

const isOfType = ({ order_type }: Order, type: keyof typeof CardOrderType) => isValue(order_type, CardOrderType[type])

/** Whether friends can still cut the price. */
export const isBeingCut = (order: Order) =>
  isOfType(order, 'bargain') && isValue(order.status, ScheduleOrderStatus.unpaid)

export const stateOf = (order: Order) => (isBeingCut(order) ? '砍价中' : order.status_str)

/** The label before the name. */
export function kindOf(order: Order) {
  if (isOfType(order, 'activity')) return '限时'
  return isOfType(order, 'bargain') ? '砍价' : undefined
}

export const priceLabelOf = (order: Order) => (isOfType(order, 'activity') ? '实付款' : '已砍至')

/** The refunded amount. If the server doesn't send one, the whole price was refunded. */
export const refundOf = ({ refund_money, pay_price }: Pick<ActivityOrder, 'refund_money' | 'pay_price'>) =>
  aboveZero(refund_money) ? refund_money : pay_price
