/**
 * The merchant has no screen of his own. Each visit to /merchant/<order number> takes his next step with that order, each
 * to /merchant/<phone number> with a candidate who has scanned his codes, which happens outside the app.
 */
import type { Refund, ShopOrder } from '../state/order.ts'
import type { Contact, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { findByMobile } from './accounts.ts'
import { drop, finish, refundSteps } from './afterSale.ts'
import { bookMoney } from './balance.ts'
import { now } from './dates.ts'
import { subjectOf } from './orders.ts'
import { ship } from './parcels.ts'
import { bookPoints } from './points.ts'
import { toFen } from './pricing.ts'

/** How far he takes a request next, by how far it has got. Where nothing stands, the buyer has to act. */
const roads: Record<Refund['type'] | 'UNSENT', Record<number, number | undefined>> = {
  REFUND: { 1: 2 },
  RETURN: { 1: 108, 110: 113, 113: 2 },
  BARTER: { 1: 108, 110: 113, 113: 114 },
  // an exchange of what hasn't left his house yet
  UNSENT: { 1: 114 },
}

function nextOf({ refunds: [refund], send_time }: ShopOrder) {
  if (!refund) return
  const isUnsent = refund.type === 'BARTER' && !send_time
  return roads[isUnsent ? 'UNSENT' : refund.type][refund.refund_status]
}

const isToShip = ({ status }: ShopOrder) => [1, 2].includes(Number(status))

/** Says in the terminal that an order waits for him, if it does. */
export function callMerchant(order: ShopOrder) {
  if (isToShip(order) || nextOf(order)) console.info(`An order waits for the merchant: /merchant/${order.order_no}`)
}

const returnAddress = {
  refund_address_id: 1,
  back_address: '云南省昆明市盘龙区北京路566号2号仓',
  back_name: '售后组',
  back_phone: '4008001234',
}

/** Takes the request that is under way to its next step. */
export function proceed(order: ShopOrder, refund_status: number) {
  const [refund] = order.refunds
  refund.refund_status = refund_status
  order.status = 7
  if (refund_status === 108)
    Object.assign(refund, { is_agree: 1, backUntil: Date.now() + 7 * 86_400_000, ...returnAddress })
  if (refund_status === 114) ship(order)
  if (refund_status === 2) finish(order, 8)
}

/** What was paid from the balance returns there, and so do points. */
function payBack(buyer: User, order: ShopOrder) {
  const { paidBy, detail, refunds } = order
  const [{ money }] = refunds
  const exchange = buyer.has.exchanged.find(({ parcel }) => parcel === order)
  if (exchange) bookPoints(buyer, 'add', Number(exchange.pay_price), '兑换退回', `退回${subjectOf(detail)}`)
  const lines = detail.filter(({ is_refund }) => is_refund)
  if (paidBy === 'yue') bookMoney(buyer, '退款', toFen(money), subjectOf(lines))
}

const nothing = '现在没有需要商家处理的事情'

function turnDown(order: ShopOrder) {
  if (order.refunds[0]?.refund_status !== 1) return nothing
  drop(order, { refund_status: 3, refuse_time: now(), refuse_reason: '不符合售后条件，详情请咨询客服' })
  return refundSteps[3]
}

function act(order: ShopOrder, buyer: User) {
  if (isToShip(order)) {
    ship(order)
    order.status = 3
    return '商家已发货'
  }
  const next = nextOf(order)
  if (!next) return nothing
  proceed(order, next)
  if (next === 2) payBack(buyer, order)
  return refundSteps[next]
}

/** Where a code leads that is scanned for points, and what the merchant does about it. */
const welcomes: [Contact, string][] = [
  ['group', '群主已同意入群'],
  ['account', '服务号已关注'],
  ['teacher', '班主任已通过好友申请'],
]

function welcome({ has }: User) {
  const next = welcomes.find(([contact]) => !has.contacts.includes(contact))
  if (!next) return nothing
  has.contacts.push(next[0])
  return next[1]
}

/** What was had for points long ago stands in the list of exchanges alone. */
const ordersOf = ({ has }: User) => [...has.orders, ...has.exchanged.flatMap(({ parcel }) => parcel ?? [])]

/** Takes his next step with an order, or turns its request down, or with a candidate. Answers what he has done. */
export function actAsMerchant(world: World, number: string, refuses = false) {
  const candidate = findByMobile(world, number)
  if (candidate) return welcome(candidate)
  const orders = world.users.flatMap((buyer) => ordersOf(buyer).map((order) => ({ order, buyer })))
  const found = orders.find(({ order }) => order.order_no === number)
  if (!found) return '没有这个订单'
  const done = refuses ? turnDown(found.order) : act(found.order, found.buyer)
  callMerchant(found.order)
  return done
}
