import type { DiscountActivity, SalePeriod, SaleProduct, SeckillItem } from '../../src/common/api/product'
import { productOf } from './products.ts'

/** A sale has no prices of its own: they are the product's, which also carries the sale's flag. */
export function saleOf(id: number): SaleProduct & { id: number; name: string } {
  const { name, img, product_type, product_type_name, sale_price, original_price = sale_price } = productOf(id)
  const diff_price = Number((Number(original_price) - Number(sale_price)).toFixed(2))
  return { id, product_id: id, name, img, product_type, product_type_name, sale_price, original_price, diff_price }
}

/** A full hour counted from the start of today, in seconds since the epoch. */
const hour = (hours: number) => new Date().setHours(hours, 0, 0, 0) / 1000

/** What is not counted in pieces has so many places. */
const places = 50

const seckillRows: [product: number, days: number][] = [
  [102, 1],
  [305, 3],
  [104, 1],
  [201, 2],
  [701, 5],
]

export const seckills = (): SeckillItem[] =>
  seckillRows.map(([id, days]) => {
    const { name, ...sale } = saleOf(id)
    const stock_num = productOf(id).stock_num ?? places
    return { ...sale, product_name: name, price: sale.sale_price, stock_num, end_time: hour(24 * days) }
  })

function period(from: number, to: number): SalePeriod {
  const now = Date.now() / 1000
  const type = now < hour(from) ? 2 : now < hour(to) ? 1 : 3
  return { time: `${String(from).padStart(2, '0')}:00`, type, end: hour(to) }
}

const goods = (...ids: number[]) => ids.map((id) => ({ id: 5000 + id, product: saleOf(id) }))

export const discounts = (): DiscountActivity[] => [
  { sub_title: '本周特惠', type: 1, end_time: hour(24 * 7), period_time_attr: [], goods: goods(301) },
  {
    sub_title: '整点抢购',
    type: 2,
    end_time: hour(24),
    period_time_attr: [period(0, 10), period(10, 14), period(14, 20), period(20, 24)],
    goods: goods(302, 105),
  },
]
