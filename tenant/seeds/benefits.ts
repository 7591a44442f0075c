import type { PackageCouponRule } from '../../src/common/api/PackageQrcode'
import type { CouponSummary } from '../../src/common/api/records'
import { day } from '../rules/dates.ts'
import { rowOf } from '../rules/rows.ts'
import type { Level, SavingsCard } from '../state/membership.ts'
import type { Redeemed } from '../state/user.ts'
import { firstSpecOf, productOf } from './products.ts'

/** The member levels that are reached by growth, then those that are bought. */
export const memberLevels: Level[] = [
  { id: 1, name: '见习会员', type: 1, growth_value: 0 },
  { id: 2, name: '进阶会员', type: 1, growth_value: 500 },
  { id: 3, name: '资深会员', type: 1, growth_value: 2000 },
  { id: 4, name: '黄金会员', type: '2', growth_value: 0, price: 99, discount: 9 },
  { id: 5, name: '钻石会员', type: '2', growth_value: 0, price: 199, discount: 8.5 },
]

export const savingsCards: SavingsCard[] = [{ id: 1, name: '考证省钱卡', price: 29.9, renewal_price: 19.9 }]

export const rechargePackages = [
  { id: 1, price: 50 },
  { id: 2, price: 100 },
  { id: 3, price: '300.00' },
]

type Row = [id: number, name: string, amount: number, from: number, days: number, products?: number[]]

const couponRows: Row[] = [
  [1, '新学员立减券', 20, 0, 30],
  [2, '备考满减券', 50, 199, 15],
  [3, '图书专享券', 10, 99, 45, [101, 102, 103]],
  [4, '面试课程券', 60, 258, 20, [305, 306, 307]],
  [5, '模考体验券', 5, 0, 7, [1001, 1002]],
]

/** What the tenant hands out. A coupon without a threshold has discount type 1. */
export const createCoupons = () =>
  couponRows.map(([id, name, discount_amount, min_pay_amount, days, products]): CouponSummary => ({
    id,
    name,
    discount_type: min_pay_amount ? 2 : 1,
    discount_amount,
    min_pay_amount,
    consume_desc: products ? '指定商品可用' : '全店商品可用',
    valid_end_time: day(days),
    is_receive: 0,
    user_receive_number: 1,
    range_type: products ? 1 : 2,
    products: products?.map(productOf),
  }))

/** A gift package's coupons that a sharer has passed on, and a buyer's own, doubled. */
export function createCouponOffers(): PackageCouponRule[] {
  const [newcomer, saving, books, interview, mock] = createCoupons()
  const copies = (num: number, ...coupons: CouponSummary[]) => coupons.map((detail) => ({ num, detail }))
  return [
    {
      type: 2,
      rule_id: 81,
      order_id: 8101,
      rule_name: '好友助学礼包',
      left_count: 1,
      coupons: copies(1, newcomer, mock),
    },
    {
      type: 1,
      rule_id: 82,
      order_id: 8201,
      rule_name: '正版教材礼包',
      left_count: 2,
      coupons: copies(2, saving, books, interview, mock),
    },
  ]
}

const picture = (name: string) => `/assets-server/card/${name}.png`

/** What each unused redeem code gives. */
export const createRedeemCodes = () =>
  new Map<string, Redeemed>([
    ...[309, 502, 101].map((id): [string, Redeemed] => {
      const product = productOf(id)
      const code = `DAOYOU${id}`
      return [code, { type: 1, course: [{ product, name: firstSpecOf(id).name }], use_time: '', code }]
    }),
    [
      'SHENGQIAN1',
      {
        type: 2,
        card_id: 1,
        img: picture('savings-1'),
        card: { name: savingsCards[0].name, period_validity: '30' },
        use_time: '',
        password: 'SHENGQIAN1',
      },
    ],
    [
      'HUIYUAN5',
      {
        type: 3,
        level_id: 5,
        img: picture('level-5'),
        level: { name: rowOf(memberLevels, 5).name },
        valid_date: '365天',
        use_time: '',
        password: 'HUIYUAN5',
      },
    ],
  ])
