import type { SoldCoupon } from '../state/coupons.ts'
import { discountTypeOf } from './benefits.ts'
import { productOf } from './products.ts'

interface More {
  /** How many copies the buyer gets, and how many days they are valid. */
  copies?: number
  days?: number
  products?: number[]
  isForMembers?: boolean
}

type Row = [id: number, name: string, amount: number, from: number, price: number | string, sales: number, more?: More]

/** Newer coupons have higher ids. */
const rows: Row[] = [
  [1401, '30元备考代金券', 30, 0, 9.9, 1286],
  [1402, '100元报班抵扣券', 100, 699, 19.9, 642],
  [1403, '15元教材补贴券', 15, 99, 0, 2310, { copies: 2, days: 30, products: [101, 102, 111, 112, 113, 114] }],
  [1404, '200元无忧班助学券', 200, 1299, 49, 187],
  [1412, '5元随心购券包', 5, 0, 12.8, 968, { copies: 5, days: 60 }],
  [1411, '80元面试课券', 80, 299, 19.9, 356, { products: [305, 306, 307, 312, 313, 402] }],
  [1410, '50元题库券包', 50, 120, 15, 1000, { copies: 3, days: 180, products: [501, 502, 503] }],
  [1409, '训练营立减券包', 20, 59, '29.9', 415, { copies: 3, products: [901, 902, 904, 905, 908] }],
  [1408, '图书满减券包', 10, 49, 4.9, 999, { copies: 4, days: 30, isForMembers: false }],
  [1407, '500元全年学习券', 500, 2999, 128, 23, { days: 365, isForMembers: false }],
  [1406, '笔试季全店通用满减券：教材、题库、课程、班级和训练营都能用', 40, 199, 9.9, 10240, { copies: 2 }],
  [1405, '2元见面礼券', 2, 0, 0, 5821, { days: 7 }],
]

const contentOf = (copies: number, days: number, isLimited: boolean) =>
  [
    '<p><b>怎么使用</b></p>',
    `<p>购买后，${copies}张优惠券立即发到“我的优惠券”，下单时选用，每笔订单限用一张。</p><br>`,
    '<p><b>使用范围</b></p>',
    `<p>${isLimited ? '仅限指定商品，可在本页查看适用商品。' : '全店商品通用，也可以和限时折扣一起使用。'}</p><br>`,
    '<p><b>有效期</b></p>',
    `<p>从购买当天起${days}天内有效。</p>`,
  ].join('')

/** The coupons that are sold. */
export const goodsCoupons = rows.map(
  ([id, name, discount_amount, min_pay_amount, price, virtual_sales, more = {}]): SoldCoupon => {
    const { copies = 1, days = 90, products, isForMembers = true } = more
    const img = `/assets-server/cover/ticket-${discount_amount}.png`
    return {
      id,
      name,
      img,
      head_imgs: [img, img.replace('.png', '-2.png')],
      discount_type: discountTypeOf(min_pay_amount),
      discount_amount,
      min_pay_amount,
      price,
      original_price: discount_amount * copies,
      virtual_sales,
      range_type: products ? 1 : 0,
      canproduct: products?.map(productOf),
      user_receive_number: copies,
      valid_duration: days,
      is_member_discount: Number(isForMembers),
      after_sales_service: Number(Number(price) > 0),
      content: contentOf(copies, days, !!products),
    }
  },
)
