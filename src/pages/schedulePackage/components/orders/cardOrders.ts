import { CardOrderType, type ActivityOrder } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { aboveZero, isValue } from '@/common/utils/loose'

/** What lists and pages say of the orders of cards, besides what the server says itself. */

type Order = Pick<ActivityOrder, 'order_type' | 'status' | 'status_str'>

const isOfType = ({ order_type }: Order, type: keyof typeof CardOrderType) => isValue(order_type, CardOrderType[type])

/** Friends can still bring its price down. */
export const isBeingCut = (order: Order) =>
  isOfType(order, 'bargain') && isValue(order.status, ScheduleOrderStatus.unpaid)

export const stateOf = (order: Order) => (isBeingCut(order) ? '砍价中' : order.status_str)

/** The word before its name. */
export function kindOf(order: Order) {
  if (isOfType(order, 'activity')) return '限时'
  return isOfType(order, 'bargain') ? '砍价' : undefined
}

export const priceLabelOf = (order: Order) => (isOfType(order, 'activity') ? '实付款' : '已砍至')

/** What has gone back to the buyer of a refunded order: all that was paid, unless there is an amount of its own. */
export const refundOf = ({ refund_money, pay_price }: Pick<ActivityOrder, 'refund_money' | 'pay_price'>) =>
  aboveZero(refund_money) ? refund_money : pay_price
