import type { Order, PastRefund, RefundRecord } from '@/common/api/user'
import { aboveZero, isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'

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
  listOf(detail).filter(({ order_status }) => !isValue(order_status, 8) && !isValue(order_status, 9))

type OrderState = Pick<Order, 'status'>
type RefundState = Pick<RefundRecord, 'type' | 'refund_status' | 'is_agree' | 'morerefundbacktime' | 'return_shipping'>

const isPaidBack = ({ refund_status }: RefundState) => isValue(refund_status, 2)

/** How many of the three steps are reached, and how many of the lines between them. Nothing without a request. */
export function progressOf(order: OrderState, refund: RefundState) {
  const status = Number(order.status)
  if (status < 6 || status > 9) return undefined
  const isHandled = [108, 113].includes(Number(refund.refund_status))
  const isDone = status > 7 || isPaidBack(refund)
  return {
    steps: isDone ? 3 : status > 6 || isHandled ? 2 : 1,
    lines: isDone || status > 6 ? 2 : 1,
  }
}

const news: Record<string, string> = {
  1: '您已成功发起退款申请，请耐心等待商家处理',
  108: '商家已同意退款，等待买家邮寄回商品',
  110: '买家已完成邮寄商品，等待商家处理',
  113: '商家已收到邮寄商品，等待商家处理',
}

/** What the progress page shows besides the goods: most of it belongs to one step of a request. */
export function progressBlocks(order: OrderState, refund: RefundState) {
  const isOpen = isValue(order.status, 6) || isValue(order.status, 7)
  const isAboutMoney = isOpen && refund.type !== 'BARTER'
  const sendsGoods = refund.type !== 'REFUND'
  const parcel = sendsGoods ? unlessEmpty(refund.return_shipping) : undefined
  const isParcelMissing = sendsGoods && !parcel
  return {
    countdown: isOpen && aboveZero(refund.morerefundbacktime),
    news: isAboutMoney ? news[Number(refund.refund_status)] : undefined,
    /** What happens if the merchant refuses or doesn't answer. */
    outlook: isAboutMoney,
    paidBack: isValue(order.status, 8) || isPaidBack(refund),
    parcelForm: isParcelMissing && isOne(refund.is_agree),
    parcelButton: isParcelMissing && isValue(refund.refund_status, 108),
    parcel,
    receiptButton: sendsGoods && isValue(refund.refund_status, 114),
  }
}

/** What the merchant said to a request. Before he has, the buyer's own reason stands there. */
export function feedbackOf({ platform, refund_status_name, refuse_reason, reason }: PastRefund) {
  if (!isOne(platform)) return reason
  return refuse_reason ? `${refund_status_name} (理由：${refuse_reason})` : refund_status_name
}
