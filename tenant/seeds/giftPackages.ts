import type { GiftPackage, GiftRule } from '../state/coupons.ts'
import { rowOf } from '../rules/rows.ts'
import type { User } from '../state/user.ts'
import { couponOf, grantedCoupon } from './benefits.ts'
import { createLevels } from './membership.ts'
import { firstSpecOf, productOf } from './products.ts'

/** The codes of the question banks' privileges that a gift package mentions. */
const named = [1, 2, 4, 5, 6]

function membership(id: number, days: number): Pick<GiftRule, 'level' | 'vip'> {
  const { name, discount, is_free_shipping, question_analysis = [] } = rowOf(createLevels(), id)
  const inBanks = question_analysis.filter((code) => named.includes(Number(code)))
  const privilege_count = inBanks.length + [discount, is_free_shipping].filter(Number).length
  return {
    level: { id, days },
    vip: {
      name,
      valid_name: `${days}天`,
      privilege_count,
      discount,
      is_free_shipping,
      question_analysis: inBanks,
    },
  }
}

/** A product to study, which the user gets at once. */
function material(product_id: number): GiftRule['product'][number] {
  const { name: product_name, img, product_type, product_type_name, sale_price } = productOf(product_id)
  const { name: attr_name } = firstSpecOf(product_id)
  return { product_id, product_name, img, product_type, product_type_name, sale_price, attr_name }
}

type Facts = Pick<GiftRule, 'name' | 'min_price' | 'total_value'> & Partial<GiftRule>

const rule = (id: number, facts: Facts): GiftRule => ({ id, coupons: [], gift_integral: 0, product: [], ...facts })

function coupon(num: number, ...row: Parameters<typeof couponOf>[0]) {
  const detail = couponOf(row)
  return { ...grantedCoupon(num, detail), range_type: detail.range_type }
}

const explanation = {
  gain_order_explain: [
    '<p><b>淘宝、拼多多</b></p><p>打开“我的订单”，点进这本书的订单，订单编号在页面下方，点“复制”。</p><br>',
    '<p><b>京东</b></p><p>打开“我的”里的“全部订单”，点进订单详情，订单编号在“订单信息”里。</p><br>',
    '<p><b>抖音、快手、小红书</b></p><p>打开“我的订单”，点进订单详情，拉到最下面就是订单编号。</p><br>',
    '<p>一个订单号只能领取一次。退款的订单不能领取。</p>',
  ].join(''),
  package_qcode_use_explain: [
    '<p>1. 优惠券在“我的优惠券”里，下单时自动选用。</p>',
    '<p>2. 积分和会员权益立即到账。</p>',
    '<p>3. 课程和题库在“我的学习”里，领取后就能打开。</p>',
  ].join(''),
}

/** The gift packages behind the QR codes in the tenant's books: one with several rules, one with a single rule. */
export const createGiftPackages = (): GiftPackage[] => [
  {
    id: 1,
    ...explanation,
    rules: [
      rule(84, {
        name: '单册入门礼包',
        min_price: 30,
        total_value: '58.00',
        coupons: [coupon(1, 71, '助学立减券', 8, 0, 60)],
        gift_integral: 100,
        product: [material(504)],
      }),
      rule(82, {
        name: '正版教材礼包',
        min_price: 99,
        total_value: '365.90',
        coupons: [
          coupon(1, 72, '助学满减券', 50, 199, 60),
          coupon(1, 73, '助学图书券', 10, 99, 60, [101, 102, 103]),
          coupon(1, 74, '助学面试课券', 60, 258, 60, [305, 306, 307]),
          coupon(1, 75, '助学立减券', 5, 0, 60),
        ],
        gift_integral: 300,
        ...membership(4, 30),
        product: [material(309), material(801)],
      }),
      rule(83, {
        name: '全科通关礼包',
        min_price: 199,
        total_value: 1268,
        coupons: [
          coupon(2, 76, '助学满减券', 100, 699, 90),
          coupon(3, 77, '助学立减券', 12.5, 0, 90),
          coupon(1, 78, '助学班级券', 200, 1299, 90, [401, 402, 403]),
        ],
        gift_integral: 800,
        ...membership(5, 90),
        product: [material(503), material(310), material(318), material(1102)],
      }),
    ],
  },
  {
    id: 2,
    gain_order_explain: '',
    package_qcode_use_explain: '',
    rules: [
      rule(81, {
        name: '好友助学礼包',
        min_price: 10,
        total_value: 25,
        coupons: [coupon(1, 79, '助学立减券', 20, 0, 30), coupon(1, 80, '助学模考券', 5, 0, 30, [1001, 1002])],
      }),
    ],
  },
]

/** The page that the QR code in a book opens. */
export const giftPackagePage = '/pages/userPackage/PackageQrcodeDetail/PackageQrcodeDetail?id=1'

/** Orders from outside shops that nobody has exchanged yet: their amounts, by order number. */
export const createOutsideOrders = () =>
  new Map([
    ['880016800031', 39.8],
    ['880016800032', 168],
    ['880016800033', 168],
    ['880016800034', 262],
    ['880016800035', 12],
  ])

const gift = (order_id: number, package_id: number, rule_id: number, thanks = 0) => ({
  ...{ order_id, package_id, rule_id },
  thanks,
})

/** The demo user has packages to pass on. `climber` got one of them, and can collect a reward for another one. */
export function seedGiftPackages(demoUser: User, climber: User) {
  demoUser.has.giftPackages = [gift(8101, 2, 81), gift(8102, 1, 82), gift(8103, 1, 83)]
  climber.has.friendsGifts = [{ order_id: 8101, rule_id: 81, isClaimed: false }]
  climber.has.giftPackages = [gift(8201, 1, 82, 2)]
}
