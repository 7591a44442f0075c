import { OrderStatus, RefundStatus, returnableStatuses } from '../../src/common/api/statuses.ts'
import type { OrderedProduct, UserPaths } from '../../src/common/api/user'
import type { Refund, ShopOrder } from '../state/order.ts'
import { now } from './dates.ts'
import { expectStatus, secondsUntil } from './orders.ts'
import { inYuan, toFen } from './pricing.ts'
import { Refused } from './rows.ts'

/** The name of each status of an after-sale request. */
export const refundSteps: Record<RefundStatus, string> = {
  [RefundStatus.withdrawn]: '买家已撤销',
  [RefundStatus.requested]: '等待商家处理',
  [RefundStatus.refunded]: '已退款',
  [RefundStatus.refused]: '商家已拒绝',
  [RefundStatus.returnAgreed]: '商家同意退货',
  [RefundStatus.returnSent]: '买家已寄回商品',
  [RefundStatus.returnArrived]: '商家已收到商品',
  [RefundStatus.exchangeSent]: '换货商品已寄出',
  [RefundStatus.exchanged]: '换货完成',
}

const kinds = { 1: 'REFUND', 2: 'RETURN', 3: 'BARTER' } as const

/** The lines that are neither refunded nor exchanged. */
const linesLeft = ({ detail }: ShopOrder) =>
  detail.filter(({ order_status }) => order_status !== OrderStatus.refunded && order_status !== OrderStatus.exchanged)

const chosen = (order: ShopOrder, ids: number[]) => linesLeft(order).filter(({ od_id }) => ids.includes(od_id))

const costOf = (lines: OrderedProduct[]) =>
  lines.reduce((sum, { sale_price, num }) => sum + toFen(sale_price) * Number(num), 0)

/**
 * The refund for the lines with these ids, or for all lines that are left. The amount paid is divided among the lines by
 * their prices. A membership that was bought with the order isn't refunded.
 */
export function refundable(order: ShopOrder, ids?: number[]) {
  const { detail, pay_price, vip_level_fee, card_fee } = order
  const paid = toFen(pay_price) - toFen(vip_level_fee) - toFen(card_fee)
  // Round the sum of the shares up to a line, not each share. So all shares together are exactly the amount paid. An
  // order that contains only gifts divides 0 by 0, so it needs `|| 0`.
  const shareUpTo = (place: number) => Math.floor((paid * costOf(detail.slice(0, place))) / costOf(detail)) || 0
  const places = (ids ? chosen(order, ids) : linesLeft(order)).map((line) => detail.indexOf(line))
  return inYuan(places.reduce((sum, index) => sum + shareUpTo(index + 1) - shareUpTo(index), 0))
}

type Request = Pick<Parameters<UserPaths['/user/applyRefund']>[0], 'selids' | 'type' | 'reason' | 'explain'>

export function askRefund(id: number, order: ShopOrder, request: Request, create_time = now()) {
  const { selids, reason = '', explain } = request
  expectStatus(order, ...returnableStatuses)
  const lines = chosen(order, selids)
  if (!lines.length || lines.length < selids.length) throw new Refused('请选择退款商品')
  const type = kinds[request.type]
  if (!type || !order.hasEntity || (type === 'RETURN' && !order.send_time))
    throw new Refused('该订单不支持这种售后类型')
  if (!explain?.trim()) throw new Refused('请补充描述售后问题')
  order.refunds.unshift({
    id,
    refund_no: `T${order.order_no}${order.refunds.length + 1}`,
    type,
    refund_status: RefundStatus.requested,
    money: type === 'BARTER' ? 0 : refundable(order, selids),
    reason,
    create_time,
    backUntil: 0,
    get morerefundbacktime() {
      return this.refund_status === RefundStatus.returnAgreed ? secondsUntil(this.backUntil) : 0
    },
    is_agree: 0,
    refund_time: '',
    refuse_time: '',
    refuse_reason: '',
  })
  for (const line of order.detail) line.is_refund = Number(lines.includes(line))
  Object.assign(order, { statusBefore: order.status, status: OrderStatus.afterSaleRequested, hasrefund: 1 })
}

/** Ends a request that was withdrawn or refused. The order gets the status that it had before the request. */
export function closeRequest(order: ShopOrder, outcome: Partial<Refund>) {
  Object.assign(order.refunds[0], outcome)
  order.status = order.statusBefore
}

export function withdrawRefund(order: ShopOrder) {
  expectStatus(order, 'afterSaleRequested', 'afterSaleUnderWay')
  const { refund_status } = order.refunds[0]
  if (refund_status !== RefundStatus.requested && refund_status !== RefundStatus.returnAgreed)
    throw new Refused('商品已寄出，不能撤销售后')
  closeRequest(order, { refund_status: RefundStatus.withdrawn })
}

export function sendBack(refund: Refund, return_shipping: { express: string; number: string }) {
  if (refund.refund_status !== RefundStatus.returnAgreed) throw new Refused('商家还没有同意退货')
  Object.assign(refund, { refund_status: RefundStatus.returnSent, return_shipping })
}

/**
 * Marks the request's lines as refunded or exchanged. If no other lines are left, the order gets the same status.
 * Otherwise it gets the status that it had before, so that the other lines can still be shipped, received and returned.
 */
export function finish(order: ShopOrder, outcome: 'refunded' | 'exchanged', refund_time = now()) {
  Object.assign(order.refunds[0], { refund_status: RefundStatus[outcome], refund_time })
  for (const line of order.detail) if (line.is_refund) line.order_status = OrderStatus[outcome]
  order.status = linesLeft(order).length ? order.statusBefore : OrderStatus[outcome]
}

/** Call this when the buyer has received the order, or the goods of an exchange. */
export function confirmReceipt(order: ShopOrder) {
  const isExchange = order.refunds[0]?.refund_status === RefundStatus.exchangeSent
  if (!isExchange) expectStatus(order, 'shipped')
  Object.assign(order, { status: OrderStatus.done, statusBefore: OrderStatus.done, confirm_time: now() })
  if (isExchange) finish(order, 'exchanged')
}
