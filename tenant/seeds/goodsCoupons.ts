import type { ProductCouponSummary } from '../../src/common/api/productCoupon'

type Row = [id: number, name: string, amount: number, from: number, price: number, sales: number]

const rows: Row[] = [
  [1, '30元备考代金券', 30, 0, 9.9, 1286],
  [2, '100元报班抵扣券', 100, 699, 19.9, 642],
  [3, '15元教材补贴券', 15, 99, 0, 2310],
  [4, '200元无忧班助学券', 200, 1299, 49, 187],
]

/** The coupons that are sold. One without a threshold has discount type 1. */
export const goodsCoupons = rows.map(
  ([id, name, discount_amount, min_pay_amount, price, virtual_sales]): ProductCouponSummary => ({
    id,
    name,
    img: `/assets-server/ticket/${discount_amount}.png`,
    discount_type: min_pay_amount ? 2 : 1,
    discount_amount,
    min_pay_amount,
    price,
    virtual_sales,
  }),
)
