/**
 * Imitates the merchant, who has no screen in this demo. Each visit to /merchant/<order number> takes the merchant's next
 * step with that order. Each visit to /merchant/<phone number> confirms the next contact that this user adds by
 * scanning a code, since the app can't see that.
 */
import { OrderStatus, RefundStatus } from '../../src/common/api/statuses.ts'
import type { Refund, ShopOrder } from '../state/order.ts'
import type { Contact, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { findByMobile } from './accounts.ts'
import { closeRequest, finish, refundSteps } from './afterSale.ts'
import { bookMoney } from './balance.ts'
import { now } from './dates.ts'
import { hasStatus, subjectOf } from './orders.ts'
import { ship } from './parcels.ts'
import { bookPoints } from './points.ts'
import { toFen } from './pricing.ts'

const { requested, returnAgreed, returnSent, returnArrived, exchangeSent, refunded, refused } = RefundStatus

/** The merchant's next step with an after-sale request, by its current status. If there is none, the buyer has to act. */
const nextSteps: Record<Refund['type'] | 'UNSENT', Partial<Record<RefundStatus, RefundStatus>>> = {
  REFUND: { [requested]: refunded },
  RETURN: { [requested]: returnAgreed, [returnSent]: returnArrived, [returnArrived]: refunded },
  BARTER: { [requested]: returnAgreed, [returnSent]: returnArrived, [returnArrived]: exchangeSent },
  // an exchange of goods that haven't been shipped yet
  UNSENT: { [requested]: exchangeSent },
}

function nextOf({ refunds: [refund], send_time }: ShopOrder) {
  if (!refund) return
  const isUnsent = refund.type === 'BARTER' && !send_time
  return nextSteps[isUnsent ? 'UNSENT' : refund.type][refund.refund_status]
}

const isToShip = (order: ShopOrder) => hasStatus(order, 'toShip', 'partlyShipped')

/** Prints a line in the terminal if an order waits for the merchant. */
export function callMerchant(order: ShopOrder) {
  if (isToShip(order) || nextOf(order)) console.info(`An order waits for the merchant: /merchant/${order.order_no}`)
}

const returnAddress = {
  refund_address_id: 1,
  back_address: '云南省昆明市盘龙区北京路566号2号仓',
  back_name: '售后组',
  back_phone: '4008001234',
}

/** Gives the latest after-sale request its next status, and does what belongs to this step. */
export function proceed(order: ShopOrder, refund_status: RefundStatus) {
  const [refund] = order.refunds
  refund.refund_status = refund_status
  order.status = OrderStatus.afterSaleUnderWay
  if (refund_status === returnAgreed)
    Object.assign(refund, { is_agree: 1, backUntil: Date.now() + 7 * 86_400_000, ...returnAddress })
  if (refund_status === exchangeSent) ship(order)
  if (refund_status === refunded) finish(order, 'refunded')
}

/** Returns what was paid: money to the balance if it came from there, and the points of an exchange. */
function payBack(buyer: User, order: ShopOrder) {
  const { paidBy, detail, refunds } = order
  const [{ money }] = refunds
  const exchange = buyer.has.exchanged.find(({ parcel }) => parcel === order)
  if (exchange) bookPoints(buyer, 'add', Number(exchange.pay_price), '兑换退回', `退回${subjectOf(detail)}`)
  const lines = detail.filter(({ is_refund }) => is_refund)
  if (paidBy === 'yue') bookMoney(buyer, '退款', toFen(money), subjectOf(lines))
}

const nothingToDo = '现在没有需要商家处理的事情'

function turnDown(order: ShopOrder) {
  if (order.refunds[0]?.refund_status !== requested) return nothingToDo
  closeRequest(order, { refund_status: refused, refuse_time: now(), refuse_reason: '不符合售后条件，详情请咨询客服' })
  return refundSteps[refused]
}

function act(order: ShopOrder, buyer: User) {
  if (isToShip(order)) {
    ship(order)
    order.status = OrderStatus.shipped
    return '商家已发货'
  }
  const next = nextOf(order)
  if (!next) return nothingToDo
  proceed(order, next)
  if (next === refunded) payBack(buyer, order)
  return refundSteps[next]
}

/** The contacts that users can add by scanning a code, and what the merchant answers. */
const contactReplies: [Contact, string][] = [
  ['group', '群主已同意入群'],
  ['account', '服务号已关注'],
  ['teacher', '班主任已通过好友申请'],
]

function confirmContact({ has }: User) {
  const next = contactReplies.find(([contact]) => !has.contacts.includes(contact))
  if (!next) return nothingToDo
  has.contacts.push(next[0])
  return next[1]
}

/** All shop orders of a user. The parcels of the exchanges in the seeds aren't among `orders`. */
const ordersOf = ({ has }: User) => [...has.orders, ...has.exchanged.flatMap(({ parcel }) => parcel ?? [])]

/**
 * Takes the merchant's next step with an order or a user. `refuses` turns an after-sale request down. Returns a text
 * that says what was done.
 */
export function actAsMerchant(world: World, number: string, refuses = false) {
  const candidate = findByMobile(world, number)
  if (candidate) return confirmContact(candidate)
  const orders = world.users.flatMap((buyer) => ordersOf(buyer).map((order) => ({ order, buyer })))
  const found = orders.find(({ order }) => order.order_no === number)
  if (!found) return '没有这个订单'
  const done = refuses ? turnDown(found.order) : act(found.order, found.buyer)
  callMerchant(found.order)
  return done
}
