import type { DiscountActivity, SalePeriod, SaleProduct, SeckillItem } from '../../src/common/api/product'
import { hour } from '../rules/dates.ts'
import { toFen, toYuan } from '../rules/pricing.ts'
import { endOf, presentPeriod, stockOf } from '../rules/products.ts'
import { rowOf } from '../rules/rows.ts'
import type { World } from '../state/world.ts'
import { productOf } from './products.ts'
import { dayOffers, daySale, hourOffers, hourSale, seckillOffers, weekOffers, weekSale } from './promotions.ts'

/** The entry of a product in a sale. Its prices come from the product, which already has the sale price. */
export function saleOf(id: number): SaleProduct & { id: number; name: string } {
  const { name, img, product_type, product_type_name, sale_price, original_price = sale_price } = productOf(id)
  const diff_price = toYuan(toFen(original_price) - toFen(sale_price))
  return { id, product_id: id, name, img, product_type, product_type_name, sale_price, original_price, diff_price }
}

/** The number of places for products that have no stock. */
const places = 50

export const seckills = (world: World): SeckillItem[] =>
  seckillOffers.map(([id, , days]) => {
    const { name, ...sale } = saleOf(id)
    const stock_num = stockOf(world, rowOf(world.catalogue, id)) ?? places
    return { ...sale, product_name: name, price: sale.sale_price, stock_num, end_time: endOf({ days }) }
  })

/** Four periods of two hours: the last one, the current one and the next two. They exist at any time of day. */
function periodsAroundNow(discount: number) {
  return [3, 1, 2, 2].map((type, index): SalePeriod => {
    const from = presentPeriod() + (index - 1) * 2
    return { time: `${String((from + 24) % 24).padStart(2, '0')}:00`, type, discount, end: hour(from + 2) }
  })
}

const goodsOf = (offers: number[][]) => offers.map(([id]) => ({ id: 5000 + id, product: saleOf(id) }))

export function discounts(): DiscountActivity[] {
  const goods = goodsOf(hourOffers)
  const shares = goods.map(({ product }) => Number(product.sale_price) / Number(product.original_price))
  // A period shows the largest discount among its goods.
  const periods = periodsAroundNow(Math.ceil(Math.min(...shares) * 100) / 10)
  const untilMidnight = (sale: typeof daySale | typeof weekSale, offers: number[][]): DiscountActivity => ({
    sub_title: sale.name,
    type: 1,
    end_time: endOf(sale),
    period_time_attr: [],
    goods: goodsOf(offers),
  })
  return [
    // The default home page shows only the first activity, and shows a single product larger.
    untilMidnight(daySale, dayOffers),
    untilMidnight(weekSale, weekOffers),
    { sub_title: hourSale.name, type: 2, end_time: periods.at(-1)!.end, period_time_attr: periods, goods },
  ]
}
