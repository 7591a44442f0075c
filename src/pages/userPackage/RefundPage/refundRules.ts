import { RefundStatus } from '@/common/api/statuses'
import type { Order, PastRefund, RefundRecord } from '@/common/api/user'
import { aboveZero, atCode, isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'
import { hasStatus } from '../components/order/orderStatus'

interface RefundKind {
  type: 1 | 2 | 3
  name: string
  /** The name in the wheel on which the user chooses the kind. */
  offer: string
}

const moneyOnly: RefundKind = { type: 1, name: '仅退款', offer: '仅退款' }
const goodsBack: RefundKind = { type: 2, name: '退货退款', offer: '退款退货' }
const exchange: RefundKind = { type: 3, name: '换货', offer: '换货' }

/** The kinds of requests that the user can choose from. They can return goods for a refund only if the goods were shipped. */
export const kindsFor = ({ express_info }: Pick<Order, 'express_info'>) =>
  unlessEmpty(express_info) ? [moneyOnly, goodsBack, exchange] : [moneyOnly, exchange]

export function kindName({ type }: Pick<RefundRecord, 'type'>) {
  if (type === 'REFUND') return moneyOnly.name
  return type === 'BARTER' ? exchange.name : goodsBack.name
}

export const refundableLines = ({ detail }: Pick<Order, 'detail'>) =>
  listOf(detail).filter(({ order_status: status }) => !hasStatus({ status }, 'refunded', 'exchanged'))

type OrderState = Pick<Order, 'status'>
type RefundState = Pick<RefundRecord, 'type' | 'refund_status' | 'is_agree' | 'morerefundbacktime' | 'return_shipping'>

const isPaidBack = ({ refund_status }: RefundState) => isValue(refund_status, RefundStatus.refunded)

/** With these statuses, the merchant has handled the request, even if the order's status doesn't say so yet. */
const handledStatuses: number[] = [RefundStatus.returnAgreed, RefundStatus.returnArrived]

/**
 * How many of the three steps are done, and how many of the lines between them are coloured. Undefined if there is no request.
 */
export function progressOf(order: OrderState, refund: RefundState) {
  const isDone = hasStatus(order, 'refunded', 'exchanged')
  const isUnderWay = hasStatus(order, 'afterSaleUnderWay')
  if (!isDone && !isUnderWay && !hasStatus(order, 'afterSaleRequested')) return undefined
  if (isDone || isPaidBack(refund)) return { steps: 3, lines: 2 }
  if (isUnderWay) return { steps: 2, lines: 2 }
  return { steps: handledStatuses.includes(Number(refund.refund_status)) ? 2 : 1, lines: 1 }
}

const news: Partial<Record<RefundStatus, string>> = {
  [RefundStatus.requested]: '您已成功发起退款申请，请耐心等待商家处理',
  [RefundStatus.returnAgreed]: '商家已同意退款，等待买家邮寄回商品',
  [RefundStatus.returnSent]: '买家已完成邮寄商品，等待商家处理',
  [RefundStatus.returnArrived]: '商家已收到邮寄商品，等待商家处理',
}

/** The blocks that the progress page shows besides the goods. Most of them belong to one step of a request. */
export function progressBlocks(order: OrderState, refund: RefundState) {
  const isOpen = hasStatus(order, 'afterSaleRequested', 'afterSaleUnderWay')
  const isAboutMoney = isOpen && refund.type !== 'BARTER'
  const sendsGoods = refund.type !== 'REFUND'
  const parcel = sendsGoods ? unlessEmpty(refund.return_shipping) : undefined
  const isParcelMissing = sendsGoods && !parcel
  return {
    countdown: isOpen && aboveZero(refund.morerefundbacktime),
    news: isAboutMoney ? atCode(news, refund.refund_status) : undefined,
    /** What happens if the merchant refuses or doesn't answer. */
    outlook: isAboutMoney,
    paidBack: hasStatus(order, 'refunded') || isPaidBack(refund),
    parcelForm: isParcelMissing && isOne(refund.is_agree),
    parcelButton: isParcelMissing && isValue(refund.refund_status, RefundStatus.returnAgreed),
    parcel,
    receiptButton: sendsGoods && isValue(refund.refund_status, RefundStatus.exchangeSent),
  }
}

/** The merchant's answer to a request, or the buyer's own reason if there is no answer yet. */
export function feedbackOf({ platform, refund_status_name, refuse_reason, reason }: PastRefund) {
  if (!isOne(platform)) return reason
  return refuse_reason ? `${refund_status_name} (理由：${refuse_reason})` : refund_status_name
}
