import type { Loose } from '../../src/common/api/records'
import type { ExclusiveProduct, GiftProduct, LevelPlan } from '../../src/common/api/vipLevel'
import { holdCoupon } from '../rules/benefits.ts'
import { day } from '../rules/dates.ts'
import { rowOf } from '../rules/rows.ts'
import type { Level, SavingsCard } from '../state/membership.ts'
import type { User } from '../state/user.ts'
import { couponOf, grantedCoupon } from './benefits.ts'
import { catalogue } from './products.ts'

const terms: Record<number, string> = { 30: '1个月', 90: '3个月', 180: '半年', 365: '1年' }

/** `original_price` is shown crossed out. */
const plan = (days: number, price: Loose, original_price: Loose, isrecommend = 0): LevelPlan => ({
  valid_date: days,
  valid_date_str: terms[days],
  price,
  original_price,
  day_price: (Number(price) / days).toFixed(2),
  isrecommend,
})

function factsOf(id: number) {
  const { product, showcase } = rowOf(catalogue, id)
  const { name, img, product_type, product_type_name, virtual_sales: sale_num = 0 } = product
  return { name, img, product_type, product_type_name, sale_num, tags: showcase.tags }
}

/** The products that are free for members. */
const exclusives = () =>
  catalogue.filter(({ product }) => product.is_user_free).map(({ id }): ExclusiveProduct => ({ id, ...factsOf(id) }))

function gift(product_id: number, place: number): GiftProduct {
  const { name: product_name, ...facts } = factsOf(product_id)
  const [{ name: attr_name, price: usual }] = rowOf(catalogue, product_id).specs
  const price = usual.toFixed(2)
  return {
    ...facts,
    id: 9401 + place,
    product_id,
    product_name,
    attr_name,
    sale_price: '0.00',
    price,
    original_price: price,
  }
}

/** The server's codes for privileges in the question banks. */
const banksOfGold = [10, 2, 5, 4, 6]
const allOfBanks = [10, 11, 1, 8, 9, 2, 5, 4, 6, 7]

function level(id: number, name: string, { growth_value = 0, ...more }: Partial<Level>): Level {
  return {
    id,
    name,
    type: growth_value ? 1 : '2',
    growth_value,
    background_type: 1,
    pay_rules: [],
    discount: 0,
    is_free_shipping: 0,
    integral: 0,
    exclusive_products: [],
    products: [],
    coupons: [],
    ...more,
  }
}

/** First the member levels that users reach through growth value, then those that they buy. */
export function createLevels() {
  const forAll = couponOf([31, '会员满减券', 15, 99, 60])
  const noThreshold = couponOf([32, '会员立减券', 10, 0, 30])
  const forBooks = couponOf([33, '会员教材券', 20, 60, 90, [101, 102, 103, 111, 112, 113, 114]])
  const forCourses = couponOf([34, '会员面试课券', 50, 158, 90, [305, 306, 307, 312, 313]])
  const few = [grantedCoupon(2, forAll), grantedCoupon(1, forBooks)]
  return [
    level(1, '见习会员', { growth_value: 100, question_analysis: [1] }),
    level(2, '进阶会员', { growth_value: 500, discount: 9.8 }),
    level(3, '资深会员', { growth_value: 2000, discount: 9.5, exclusive_products: exclusives() }),
    level(4, '黄金会员', {
      pay_rules: [plan(30, 19.9, 29.9), plan(90, 39.9, 59.9), plan(365, 99, 199, 1)],
      discount: 9,
      question_analysis: banksOfGold,
      exclusive_products: exclusives(),
      coupons: few,
    }),
    level(5, '钻石会员', {
      pay_rules: [
        plan(30, '39.90', '49.90'),
        plan(90, '89.00', '129.00'),
        plan(180, '139.00', '199.00'),
        plan(365, '199.00', '399.00', 1),
      ],
      discount: 8.5,
      is_free_shipping: 1,
      integral: 500,
      question_analysis: allOfBanks,
      exclusive_products: exclusives(),
      products: [309, 312, 604, 502, 801, 802].map(gift),
      coupons: [...few, grantedCoupon(3, noThreshold), grantedCoupon(1, forCourses)],
    }),
  ]
}

/** The coupons of one week. */
type Week = [amount: number, from: number, days: number, products?: number[]][]

const books = [101, 102, 103, 111, 112, 113, 114, 115, 116, 117]
const courses = [301, 302, 303, 304, 305]

const weeksOf = (card: number, ...weeks: Week[]) =>
  weeks.map((week, index) =>
    week.map(([amount, from, days, products], key) => {
      const name = `省钱卡${from ? `满${from}减${amount}` : `立减${amount}元`}券`
      const id = card * 100 + index * 10 + key + 1
      return { ...couponOf([id, name, amount, from, days, products]), valid_duration: days }
    }),
  )

export const createSavingsCards = (): SavingsCard[] => [
  {
    id: 1,
    name: '考证省钱卡',
    price: 29.9,
    renewal_price: 19.9,
    total_week: 8,
    coupons: weeksOf(
      1,
      [
        [3, 0, 7],
        [5, 49, 7],
        [8, 59, 7, books],
        [12, 129, 7],
        [20, 199, 14, courses],
        [30, 299, 14],
      ],
      [
        [2, 0, 7],
        [10, 99, 7],
        [20, 199, 14, courses],
      ],
    ),
  },
  {
    id: 4,
    name: '考前冲刺卡',
    price: '12.90',
    renewal_price: '9.90',
    total_week: 4,
    coupons: weeksOf(4, [
      [2, 0, 3],
      [5, 39, 7, books],
      [15, 149, 7],
    ]),
  },
]

/** The demo user's member level and savings card. In the card's third week, one coupon was used and one has expired. */
export function seedMembership({ has }: User) {
  has.levelTerms = [{ level: 4, end_time: day(214) }]
  const [card] = createSavingsCards()
  const [[, used], [forgotten]] = card.coupons
  has.coupons.push(
    holdCoupon(4191, { ...used, valid_end_time: day(-9) }, 'use'),
    holdCoupon(4192, { ...forgotten, valid_end_time: day(-2) }),
  )
  const claims = [
    { week: 1, key: 1, coupon: 4191 },
    { week: 2, key: 0, coupon: 4192 },
  ]
  has.cardTerms = [{ card: card.id, first_day: day(-16), claims }]
}
