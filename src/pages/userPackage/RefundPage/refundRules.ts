import { RefundStatus } from '@/common/api/statuses'
import type { Order, PastRefund, RefundRecord } from '@/common/api/user'
import { aboveZero, atCode, isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'
import { hasStatus } from '../components/order/orderStatus'

interface RefundKind {
  type: 1 | 2 | 3
  name: string
  /** As the wheel calls it. */
  offer: string
}

const moneyOnly: RefundKind = { type: 1, name: '仅退款', offer: '仅退款' }
const goodsBack: RefundKind = { type: 2, name: '退货退款', offer: '退款退货' }
const exchange: RefundKind = { type: 3, name: '换货', offer: '换货' }

/** What can be asked for. Only what has been shipped can be sent back for money. */
export const kindsFor = ({ express_info }: Pick<Order, 'express_info'>) =>
  unlessEmpty(express_info) ? [moneyOnly, goodsBack, exchange] : [moneyOnly, exchange]

/** How the kind of a request reads. */
export function kindName({ type }: Pick<RefundRecord, 'type'>) {
  if (type === 'REFUND') return moneyOnly.name
  return type === 'BARTER' ? exchange.name : goodsBack.name
}

/** The lines that haven't been refunded or exchanged. */
export const refundableLines = ({ detail }: Pick<Order, 'detail'>) =>
  listOf(detail).filter(({ order_status: status }) => !hasStatus({ status }, 'refunded', 'exchanged'))

type OrderState = Pick<Order, 'status'>
type RefundState = Pick<RefundRecord, 'type' | 'refund_status' | 'is_agree' | 'morerefundbacktime' | 'return_shipping'>

const isPaidBack = ({ refund_status }: RefundState) => isValue(refund_status, RefundStatus.refunded)

/** The merchant has handled the request, though the order may not say so yet. */
const handledStatuses: number[] = [RefundStatus.returnAgreed, RefundStatus.returnArrived]

/** How many of the three steps are reached, and how many of the lines between them. Nothing without a request. */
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

/** What the progress page shows besides the goods: most of it belongs to one step of a request. */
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

/** What the merchant said to a request. Before he has, the buyer's own reason stands there. */
export function feedbackOf({ platform, refund_status_name, refuse_reason, reason }: PastRefund) {
  if (!isOne(platform)) return reason
  return refuse_reason ? `${refund_status_name} (理由：${refuse_reason})` : refund_status_name
}
