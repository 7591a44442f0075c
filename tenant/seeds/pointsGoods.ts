import type { IntegralProductSummary } from '../../src/common/api/IntegralProduct'
import { rowOf } from '../rules/rows.ts'
import { createCoupons, levelOf } from './benefits.ts'
import { productOf } from './products.ts'

type Thing = Omit<IntegralProductSummary, 'id' | 'integral' | 'stock_num'>

export const pointsKinds: Record<number, string> = { 1: '实物', 2: '优惠券', 3: '课程商品', 4: '付费会员' }

const gift = (name: string, picture: number): Thing => ({
  goods_type: 1,
  product_type: 1,
  product_type_name: pointsKinds[1],
  name,
  img: `/assets-server/cover/goods-${picture}.png`,
})

function coupon(id: number): Thing {
  const { name, discount_type, discount_amount } = rowOf(createCoupons(), id)
  const img = `/assets-server/ticket/${Number(discount_amount)}.png`
  return { goods_type: 2, name, img, coupon: { discount_type, discount_amount } }
}

function course(id: number): Thing {
  const { name, img, product_type, product_type_name } = productOf(id)
  return { goods_type: 3, name, img, product_type, product_type_name }
}

const membership = (level: number, level_time_str: string): Thing => ({
  goods_type: 4,
  name: `${levelOf(level).level_name}${level_time_str}体验卡`,
  img: '/assets-server/ticket/member.png',
  level_time_str,
})

const rows: [id: number, thing: Thing, integral: number, stock_num: number][] = [
  [1, gift('“在路上”随行保温杯', 202), 1800, 36],
  [2, gift('备考笔记本', 107), 600, 240],
  [3, gift('考点速记卡', 108), 450, 1200],
  [4, coupon(1), 200, 5000],
  [5, course(310), 1500, 300],
  [6, membership(4, '7天'), 800, 500],
  [7, coupon(2), 400, 2000],
  [8, course(314), 1200, 300],
  [9, gift('导游证卡套与挂绳', 104), 200, 860],
  [10, coupon(3), 100, 3000],
  [11, gift('可伸缩导游旗杆', 105), 900, 48],
  [12, course(309), 1000, 300],
  [13, coupon(5), 50, 10000],
  [14, gift('考前加油礼盒', 201), 3000, 0],
  [15, membership(5, '3天'), 1000, 200],
  [16, gift('随身扩音器（带耳麦）', 106), 12000, 8],
  [17, course(311), 1500, 300],
]

/** What is to be had for points. */
export const pointsGoods = rows.map(([id, thing, integral, stock_num]): IntegralProductSummary => ({
  id,
  ...thing,
  integral,
  stock_num,
}))
