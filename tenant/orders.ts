/*
 * Creates shop orders, takes refund requests and answers the app's calls about both. Handlers that
 * concern an order look it up among those of the signed-in user, check its status where the step
 * depends on it, and then change the stored object in place. An order starts at status 0 and goes
 * to 5 when cancelled. Confirming receipt takes it from 3 to 4, and a refund request takes it from
 * 1, 2, 3 or 4 to 6, until revoking restores `statusBefore`.
 */
import type { Loose } from '../src/common/api/records'
import type { Order, OrderLine, PastRefund, RefundRecord, UserPaths } from '../src/common/api/user'
import { now } from './dates.ts'
import { pageOf, Refused, rowOf, type Handlers } from './handlers.ts'
import { productOf, specOf } from './seeds/products.ts'

type Refund = RefundRecord & Pick<PastRefund, 'refund_time' | 'refuse_time' | 'refuse_reason'> & { backUntil: number }

/** A shop order, with what only the server needs. */
export interface ShopOrder extends Order {
  /**
   * In milliseconds since the epoch; `overtime` counts down to it in seconds.
   */
  payUntil: number
  /** The latest first. */
  refunds: Refund[]
  /** Where it stood before an after-sale request. */
  statusBefore: Loose
  review?: object[]
}

/**
 * A moment that has passed, and 0 for no deadline, gives 0 rather than a negative number.
 */
const secondsUntil = (moment: number) => Math.max(0, Math.round((moment - Date.now()) / 1000))
const yuan = (amount: number) => amount.toFixed(2)
/**
 * Ids may come as texts, so they are turned into numbers before the comparison. Ids that aren't in
 * this order are ignored, so the result may be empty.
 */
const linesOf = ({ detail }: Order, selids: Loose[]) => detail.filter(({ od_id }) => selids.map(Number).includes(od_id))
const worth = (lines: OrderLine[]) => lines.reduce((sum, { sale_price, num }) => sum + +sale_price * +num, 0)

/** How many of each product, by their ids. */
export type Wanted = Record<number, number>

interface Delivery {
  create_time?: string
  user_address?: Order['user_address']
}

/** An order to be paid within half an hour. */
export function createOrder(id: number, wanted: Wanted, { create_time = now(), user_address }: Delivery = {}) {
  // Integer keys are enumerated in ascending order, so the lines are sorted by product id, not by
  // when they were chosen.
  const detail = Object.entries(wanted).map(([product_id, num], index): OrderLine => {
    const product = productOf(Number(product_id))
    const { id: attr_id, name: specs_name } = specOf(product)
    const { sale_price, img } = product
    const od_id = id * 10 + index
    return { od_id, product, attr_id, specs_name, sale_price, num, img, order_status: 0, is_refund: 0, cancomment: 1 }
  })
  // Products of the types up to 2 count as physical: only they bring in a shipping fee and keep
  // the address on the order.
  const goods = detail.filter(({ product }) => Number(product.product_type) <= 2)
  const total = worth(detail)
  // The limit counts all lines, physical or not: 58 for goods and 40 for the rest make 98, so 8 is
  // added and `pay_price` is 106.00. From 99 on, shipping is free.
  const shipping_fee = goods.length && total < 99 ? 8 : 0
  const order: ShopOrder = {
    id,
    order_no: create_time.slice(0, 10).replaceAll('-', '') + String(id).padStart(8, '0'),
    status: 0,
    detail,
    gifts: [],
    order_price: yuan(total),
    shipping_fee,
    vip_level_fee: 0,
    card_fee: 0,
    discount: 0,
    pay_price: yuan(total + shipping_fee),
    create_time,
    payment_time: '',
    send_time: 0,
    confirm_time: '',
    // A getter, so that the time left is right whenever the order is read or serialised. Spreading
    // the order fixes the number at that moment.
    get overtime() {
      return secondsUntil(this.payUntil)
    },
    user_address: goods.length ? user_address : undefined,
    express_info: '',
    hasrefund: 0,
    hasEntity: goods.length ? 1 : 0,
    allEntity: goods.length === detail.length ? 1 : 0,
    is_comment: 0,
    cancomment: 1,
    payUntil: Date.now() + 30 * 60_000,
    refunds: [],
    statusBefore: 0,
  }
  return order
}

const refundKinds = { 1: 'REFUND', 2: 'RETURN', 3: 'BARTER' } as const
const refundNames: Record<string, string> = { REFUND: '仅退款', RETURN: '退货退款', BARTER: '换货' }
const refundSteps: Record<string, string> = {
  0: '买家已撤销',
  1: '等待商家处理',
  2: '已退款',
  108: '商家同意退货',
  110: '买家已寄回商品',
  113: '商家已收到商品',
  114: '换货商品已寄出',
}

type Request = Pick<Parameters<UserPaths['/user/applyRefund']>[0], 'selids' | 'type' | 'reason'>

/**
 * Checks only that a line of the order is chosen; `/user/applyRefund` checks the status before it
 * calls this.
 */
export function askRefund(id: number, order: ShopOrder, { selids, type, reason = '' }: Request, create_time = now()) {
  const lines = linesOf(order, selids)
  if (!lines.length) throw new Refused('请选择退款商品')
  // Goes to the front, because the handlers take `refunds[0]` as the current request. The length
  // is read before the insertion, so the first `refund_no` ends in 1. An exchange returns no
  // money; otherwise it is the worth of the lines, capped at the price of the order: lines for 120
  // in an order with a `pay_price` of 100 give 100.00.
  order.refunds.unshift({
    id,
    refund_no: `T${order.order_no}${order.refunds.length + 1}`,
    type: refundKinds[type],
    refund_status: 1,
    money: type === 3 ? 0 : yuan(Math.min(worth(lines), +order.pay_price)),
    reason,
    create_time,
    backUntil: 0,
    get morerefundbacktime() {
      return secondsUntil(this.backUntil)
    },
    is_agree: 0,
    refund_time: '',
    refuse_time: '',
    refuse_reason: '',
  })
  // Lines that only an earlier request had chosen lose their mark here.
  for (const line of order.detail) line.is_refund = lines.includes(line) ? 1 : 0
  // The literal reads `order.status` before the assignment replaces it with 6, so the old status
  // is kept.
  Object.assign(order, { statusBefore: order.status, status: 6, hasrefund: 1 })
}

type Status = Parameters<UserPaths['/user/orderList']>[0]['status']

/**
 * Cancelled orders have status 5 and so appear under `all` only.
 */
const tabs: Record<Status, number[]> = {
  all: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
  unpay: [0],
  unship: [1, 2],
  unrecive: [3],
  uncomment: [4],
  refund: [6, 7, 8, 9],
}

function expectStatus({ status }: ShopOrder, ...allowed: number[]) {
  // The status may be a text, hence `Number`. Handlers call this before their first change, so a
  // refusal leaves the order as it was.
  if (!allowed.includes(Number(status))) throw new Refused('订单状态已变化，请刷新后重试')
}

/** What users do with their shop orders. Each sees his own only. */
export const orders: Handlers<UserPaths> = {
  '/user/orderList': ({ status, ...page }, { me }) => {
    const rows = me().has.orders.filter((order) => tabs[status].includes(Number(order.status)))
    // A review leaves the status at 4, so reviewed orders have to be taken out here, and before
    // paging, or pages would come up short.
    return pageOf(status === 'uncomment' ? rows.filter(({ is_comment }) => !is_comment) : rows, page)
  },
  '/user/orderDetail': ({ id, show_refund_text }, { me }) => {
    const order = rowOf(me().has.orders, id)
    if (show_refund_text === 1) {
      // A copy, so that the extra fields don't stay on the stored order.
      return {
        ...order,
        refundtext: ['不想要了', '商品与描述不符', '商品有破损', '其他'],
        can_refund_money: order.pay_price,
      }
    }
    // `refund` is the latest request, or undefined if there has been none.
    return show_refund_text === 2 ? { ...order, refund: order.refunds[0] } : order
  },
  '/user/cancelreson': () => ['暂时不想买了', '选错了商品或规格', '忘记使用优惠券', '其他原因'],
  '/user/cancelOrder': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 0)
    order.status = 5
  },
  '/user/confirmReceiving': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 3)
    Object.assign(order, { status: 4, confirm_time: now() })
  },
  '/user/expressQuery': ({ order_id }, { me }) => {
    const { send_time } = rowOf(me().has.orders, order_id)
    // `createOrder` sets 0, which stands for not sent yet.
    if (!send_time) return []
    return [
      { status: '运输中', time: String(send_time), content: '快件已离开【昆明转运中心】，发往收件地' },
      { status: '已揽收', time: String(send_time), content: '商家已发货，快递员已取件' },
    ]
  },
  '/user/creatEvaluate': ({ order_id, content }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 4)
    if (order.is_comment) throw new Refused('订单已评价')
    Object.assign(order, { is_comment: 1, review: content })
  },

  '/user/chooseRefundData': ({ order_id, selids }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    // The same sum as in `askRefund`, but without its case for exchanges, which return 0.
    return { refund_money: yuan(Math.min(worth(linesOf(order, selids)), +order.pay_price)) }
  },
  '/user/applyRefund': ({ order_id, ...request }, { me, world }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 1, 2, 3, 4)
    askRefund(world.newId(), order, request)
  },
  '/user/revokeRefund': ({ order_id }, { me }) => {
    const order = rowOf(me().has.orders, order_id)
    expectStatus(order, 6, 7)
    // The request stays in the list as withdrawn, so the next one gets a higher number.
    order.refunds[0].refund_status = 0
    order.status = order.statusBefore
  },
  '/user/expresslist': () => ({ SF: '顺丰速运', YTO: '圆通速递', ZTO: '中通快递', STO: '申通快递', EMS: '邮政EMS' }),
  '/user/addrefundNumber': ({ refund_id, express, number }, { me }) => {
    // The app sends the refund's id without the order's, so all orders of the user are searched.
    // The row found is the stored object, so the change below reaches the order.
    const refund = rowOf(
      me().has.orders.flatMap(({ refunds }) => refunds),
      refund_id,
    )
    if (refund.refund_status !== 108) throw new Refused('商家还没有同意退货')
    // With `backUntil` at 0, `morerefundbacktime` stops counting down.
    Object.assign(refund, { refund_status: 110, return_shipping: { express, number }, backUntil: 0 })
  },
  '/user/refundList': ({ order_id }, { me }) =>
    rowOf(me().has.orders, order_id).refunds.map((refund) => ({
      ...refund,
      typename: refundNames[refund.type],
      refund_status_name: refundSteps[refund.refund_status],
      platform: refund.refund_status === 1 ? 0 : 1,
    })),
}
