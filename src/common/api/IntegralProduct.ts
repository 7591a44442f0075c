import type { Destination } from './address'
import { family } from './endpoint'
import type { CouponSummary, Loose, Maybe, Paging, ProductSummary } from './records'
import type { Shipment } from './user'

export interface IntegralProductSummary extends Partial<Pick<ProductSummary, 'product_type' | 'product_type_name'>> {
  id: number
  name: string
  img: string
  /** 1: goods, 2: a coupon, 3: a course, 4: a membership. */
  goods_type: Loose
  /** Its price in points. */
  integral: Loose
  stock_num: Loose
  coupon?: Pick<CouponSummary, 'discount_type' | 'discount_amount'>
  /** How long a membership lasts. */
  level_time_str?: string
}

/** An item that costs points, as its page shows it. */
export interface PointsItem extends Pick<
  IntegralProductSummary,
  'id' | 'name' | 'goods_type' | 'integral' | 'stock_num' | 'coupon' | 'level_time_str'
> {
  /** Its price in money. */
  original_price: Loose
  /** How many pieces one user can get. 0 means no limit. */
  exchange_limit: Loose
  head_imgs?: string[]
  tags?: string[]
  /** Rich text. */
  content: string
  /** Plain text. */
  notice: string
}

/** A line of an order that was paid with points. */
export interface IntegralOrderLine {
  id: Loose
  img: string
  product_name: string
  /** In points. */
  price: Loose
  num: Loose
}

export interface IntegralOrderSummary {
  id: Loose
  order_no: string
  /** In points. */
  pay_price: Loose
  detail: IntegralOrderLine[]
}

export interface IntegralOrderDetail extends Omit<IntegralOrderSummary, 'id' | 'pay_price'> {
  create_time: string
  shipping_time?: string
  /** One of OrderStatus's codes. */
  status: Loose
  /** Only once it is shipped. */
  express_info?: Maybe<Shipment>
  user_address?: Maybe<Destination>
}

export interface IntegralProductPaths {
  /** If `goods_type` is 0 or missing, returns all kinds. */
  '/IntegralProduct/list': (sent: Paging & { goods_type?: Loose }) => IntegralProductSummary[]
  '/IntegralProduct/detail': (sent: { id: Loose }) => PointsItem
  '/IntegralProduct/order': (sent: Paging) => IntegralOrderSummary[]
  /** Only goods need an address. */
  '/IntegralProduct/exchange': (sent: { id: Loose; number: Loose; share_id?: Loose; address_id?: Loose }) => unknown
  '/IntegralProduct/orderDetail': (sent: { order_id: Loose }) => IntegralOrderDetail
}

const endpoint = family<IntegralProductPaths>()

export const apiIntegralProductList = endpoint('/IntegralProduct/list')
export const apiIntegralProductDetail = endpoint('/IntegralProduct/detail')
export const apiIntegralProductOrder = endpoint('/IntegralProduct/order')
export const apiIntegralProductExchange = endpoint('/IntegralProduct/exchange', { recordedIn: '我的兑换' })
export const apiIntegralProductOrderDetail = endpoint('/IntegralProduct/orderDetail')
