/*
 * Defines what points can buy: physical goods, coupons, courses and trial memberships. One builder
 * per kind turns a catalogue product, coupon or level into the common `Thing` shape, and `rows`
 * adds the id, the cost in points, the stock and the limit. The builders run once, when the module
 * loads. `createPointsGoods` then makes new top-level records on each call, but arrays such as
 * `tags` stay shared between calls.
 */
import type { PointsGoods } from '../state/catalogue.ts'
import { textsOf } from '../rules/coupons.ts'
import { rowOf } from '../rules/rows.ts'
import { createCoupons } from './benefits.ts'
import { createLevels } from './membership.ts'
import { catalogue } from './products.ts'

/**
 * The left-out fields come from `rows`, except `notice`, which follows from `goods_type`.
 */
type Thing = Omit<PointsGoods, 'id' | 'integral' | 'stock_num' | 'exchange_limit' | 'notice'>

export const pointsKinds: Record<number, string> = { 1: '实物', 2: '优惠券', 3: '课程商品', 4: '付费会员' }

/**
 * Keyed by `goods_type`. A new kind needs an entry here, or its goods get undefined as their
 * notice.
 */
const notices: Record<number, string> = {
  1: '兑换成功后48小时内发货，包邮。\n兑换的商品不支持无理由退货，收到时如有破损请联系客服补发。',
  2: '兑换成功后券在“我的优惠券”里，下单时可以选用。\n积分兑换后不予退回。',
  3: '兑换成功后立即开通，在“我的课程”里即可学习。\n积分兑换后不予退回。',
  4: '兑换成功后立即生效。已是更高等级的会员，等级不变。\n积分兑换后不予退回。',
}

/** One of the tenant's own products. */
function piece(goods_type: 1 | 3, gives: number): Thing {
  const { product, showcase } = rowOf(catalogue, gives)
  // The product's current `sale_price` becomes the `original_price` here; the product's own
  // `original_price` isn't used.
  const { name, img, product_type, sale_price: original_price } = product
  // Goods get the points shop's own label, while courses keep the kind name from the catalogue.
  const product_type_name = goods_type === 1 ? pointsKinds[1] : product.product_type_name
  const { pictures: head_imgs, tags, content } = showcase
  return {
    ...{ goods_type, gives, name, img, product_type, product_type_name },
    ...{ original_price, head_imgs, tags, content },
  }
}

const gift = (id: number) => piece(1, id)
const course = (id: number) => piece(3, id)

function coupon(id: number): Thing {
  const given = rowOf(createCoupons(), id)
  const { name, discount_type, discount_amount, min_pay_amount, consume_desc } = given
  const img = `/assets-server/cover/ticket-${Number(discount_amount)}.png`
  // `Number` matters for amounts sent as strings: '0.00' is truthy, but `Number('0.00')` is 0 and
  // gives '无门槛'.
  const threshold = Number(min_pay_amount) ? `满${min_pay_amount}元可用` : '无门槛'
  return {
    ...{ goods_type: 2, gives: id, name, img, coupon: { discount_type, discount_amount } },
    ...{ original_price: discount_amount, head_imgs: [img], tags: [threshold] },
    content: `<p>下单时${textsOf(given).effect}，${threshold}，${consume_desc}。</p>`,
  }
}

/**
 * `level` is the id of the level and `days` the length of the trial: `membership(4, 7, 9.9)` gives
 * '7天' and stores 4 in `gives`.
 */
function membership(level: number, days: number, original_price: number): Thing {
  const { name, discount } = rowOf(createLevels(), level)
  const level_time_str = `${days}天`
  const img = '/assets-server/ticket/member.png'
  return {
    ...{ goods_type: 4, gives: level, days, name: `${name}${level_time_str}体验卡`, img, level_time_str },
    ...{ original_price, head_imgs: [img], tags: [`全店${discount}折`, '会员课程免费学'] },
    content: `<p>体验${name}的全部权益：购物享${discount}折，标有“会员免费”的课程随时学。</p>`,
  }
}

/**
 * The demo user's exchanges refer to these ids, so renumbering changes what was exchanged. A
 * missing `exchange_limit` becomes 0.
 */
const rows: [id: number, thing: Thing, integral: number, stock_num: number, exchange_limit?: number][] = [
  [1, gift(109), 1800, 36, 1],
  [2, gift(107), 600, 240],
  [3, gift(108), 450, 1200],
  [4, coupon(1), 200, 5000, 1],
  [5, course(310), 1500, 300],
  [6, membership(4, 7, 9.9), 800, 500, 1],
  [7, coupon(2), 400, 2000],
  [8, course(314), 1200, 300],
  [9, gift(104), 200, 860, 2],
  [10, coupon(3), 100, 3000],
  [11, gift(105), 900, 48],
  [12, course(309), 1000, 300],
  [13, coupon(5), 50, 10000],
  [14, gift(201), 3000, 0],
  [15, membership(5, 3, 6.9), 1000, 200, 1],
  [16, gift(106), 12000, 8],
  [17, course(311), 1500, 300],
]

/** What users can get for points. */
export const createPointsGoods = () =>
  rows.map(([id, thing, integral, stock_num, exchange_limit = 0]): PointsGoods => ({
    id,
    ...thing,
    integral,
    stock_num,
    exchange_limit,
    notice: notices[Number(thing.goods_type)],
  }))
