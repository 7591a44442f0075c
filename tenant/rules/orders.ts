import type { Loose, ProductSummary } from '../../src/common/api/records'
import { OrderStatus, type OrderStatusName } from '../../src/common/api/statuses.ts'
import type { Order } from '../../src/common/api/user'
import type { OrderLine, ShopOrder } from '../state/order.ts'
import { now } from './dates.ts'
import { amountOf, inYuan, priceOrder, toFen, type OrderSums } from './pricing.ts'
import { isGoods } from './products.ts'
import { Refused } from './rows.ts'

export const secondsUntil = (moment: number) => Math.max(0, Math.round((moment - Date.now()) / 1000))

/** `sale_price` is the price of one piece. By default it is the product's. */
export interface Wanted {
  product: ProductSummary
  spec: { id: number; name: string }
  num: number
  sale_price?: Loose
}

interface Facts {
  create_time?: string
  user_address?: Order['user_address']
  /** By default, the sums of the lines without any discount. */
  sums?: OrderSums
}

const plainSums = (detail: OrderLine[]) =>
  priceOrder(
    detail.map(({ product, sale_price, num }) => {
      const [each, pieces] = [toFen(sale_price), Number(num)]
      return { product, pieces, each, due: each * pieces }
    }),
  )

/** The order number that the user sees: the date, then the id. */
export const orderNumber = (id: number, create_time = now()) =>
  create_time.slice(0, 10).replaceAll('-', '') + String(id).padStart(8, '0')

/** A short text that says what was bought. */
export const subjectOf = (lines: OrderLine[]) =>
  lines[0].product.name + (lines.length > 1 ? `等${lines.length}种商品` : '')

/** A new order. The buyer has half an hour to pay it. */
export function createOrder(id: number, wanted: Wanted[], { create_time = now(), user_address, sums }: Facts = {}) {
  const detail = wanted.map(({ product, spec, num, sale_price = product.sale_price }, index): OrderLine => {
    const { id: attr_id, name: specs_name } = spec
    const { img } = product
    const od_id = id * 10 + index
    const line = { od_id, product, attr_id, specs_name, sale_price: amountOf(sale_price), num, img }
    return { ...line, order_status: 0, is_refund: 0, cancomment: 1 }
  })
  const goods = detail.filter(isGoods)
  const amounts = sums ?? plainSums(detail)
  const order: ShopOrder = {
    id,
    order_no: orderNumber(id, create_time),
    status: OrderStatus.unpaid,
    detail,
    gifts: [],
    order_price: inYuan(amounts.price),
    shipping_fee: inYuan(amounts.shippingFee),
    vip_level_fee: inYuan(amounts.vipAmount),
    card_fee: inYuan(amounts.savingAmount),
    discount: inYuan(amounts.activityAmount + amounts.vipDiscountAmount + amounts.couponFee),
    pay_price: inYuan(amounts.payAmount),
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
    reviews: [],
    statusBefore: OrderStatus.unpaid,
  }
  return order
}

export const hasStatus = ({ status }: ShopOrder, ...names: OrderStatusName[]) =>
  names.some((name) => OrderStatus[name] === status)

export function expectStatus(order: ShopOrder, ...allowed: OrderStatusName[]) {
  if (!hasStatus(order, ...allowed)) throw new Refused('订单状态已变化，请刷新后重试')
}
