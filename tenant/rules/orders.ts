import type { Loose, ProductSummary } from '../../src/common/api/records'
import type { Order, OrderLine, UserPaths } from '../../src/common/api/user'
import type { ShopOrder } from '../state/order.ts'
import { now } from './dates.ts'
import { Refused } from './rows.ts'

const secondsUntil = (moment: number) => Math.max(0, Math.round((moment - Date.now()) / 1000))
const yuan = (amount: number) => amount.toFixed(2)
const linesOf = ({ detail }: Order, selids: Loose[]) => detail.filter(({ od_id }) => selids.map(Number).includes(od_id))
const worth = (lines: OrderLine[]) => lines.reduce((sum, { sale_price, num }) => sum + +sale_price * +num, 0)

/** In yuan. */
export const shipping = { fee: 8, freeFrom: 99 }

type Wanted = { product: ProductSummary; spec: { id: number; name: string }; num: number }[]

interface Delivery {
  create_time?: string
  user_address?: Order['user_address']
}

/** An order to be paid within half an hour. */
export function createOrder(id: number, wanted: Wanted, { create_time = now(), user_address }: Delivery = {}) {
  const detail = wanted.map(({ product, spec, num }, index): OrderLine => {
    const { id: attr_id, name: specs_name } = spec
    const { sale_price, img } = product
    const od_id = id * 10 + index
    return { od_id, product, attr_id, specs_name, sale_price, num, img, order_status: 0, is_refund: 0, cancomment: 1 }
  })
  const goods = detail.filter(({ product }) => Number(product.product_type) <= 2)
  const total = worth(detail)
  const shipping_fee = goods.length && total < shipping.freeFrom ? shipping.fee : 0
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

/** What these lines of an order cost, and never more than was paid. */
export const refundable = (order: Order, selids: Loose[]) =>
  yuan(Math.min(worth(linesOf(order, selids)), +order.pay_price))

type Request = Pick<Parameters<UserPaths['/user/applyRefund']>[0], 'selids' | 'type' | 'reason'>

export function askRefund(id: number, order: ShopOrder, { selids, type, reason = '' }: Request, create_time = now()) {
  const lines = linesOf(order, selids)
  if (!lines.length) throw new Refused('请选择退款商品')
  order.refunds.unshift({
    id,
    refund_no: `T${order.order_no}${order.refunds.length + 1}`,
    type: refundKinds[type],
    refund_status: 1,
    money: type === 3 ? 0 : refundable(order, selids),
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
  for (const line of order.detail) line.is_refund = lines.includes(line) ? 1 : 0
  Object.assign(order, { statusBefore: order.status, status: 6, hasrefund: 1 })
}

export function expectStatus({ status }: ShopOrder, ...allowed: number[]) {
  if (!allowed.includes(Number(status))) throw new Refused('订单状态已变化，请刷新后重试')
}
