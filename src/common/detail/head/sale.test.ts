import { expect, it } from 'vitest'
import type { ProductDetail } from '@/common/api/productDetail'
import { saleOf, salesText } from './sale'

const product = {
  sale_price: '80.00',
  original_price: '150.00',
  specs: [{ sale_price: '100.00' }],
  seckill: { seckill_price: '9.90', detail: { name: '午夜场', end_time: 1 } },
  discount: { detail: { tag: '本周特惠', end_time: 2 } },
} as ProductDetail

it.each([
  [1, 1, ['9.90', '150.00', '午夜场', 1]],
  [0, 1, ['80.00', '100.00', '本周特惠', 2]],
  [0, 0, undefined],
])('seckill %i and discount %i give the band %j', (is_seckill, is_discount, band) => {
  const sale = saleOf({ ...product, is_seckill, is_discount })
  expect(sale && [sale.price, sale.formerPrice, sale.name, sale.detail?.end_time]).toEqual(band)
})

it('a seckill on a product without a former price has none', () => {
  expect(saleOf({ ...product, is_seckill: 1, original_price: '0.00' })?.formerPrice).toBeUndefined()
})

it.each([
  [1, 10000, undefined, '10000人学习'],
  [1, 1000, 1000, '1000人学习'],
  [1, 1001, 1000, '999+人学习'],
  [0, 5, undefined, undefined],
])(
  'with goods_detail_is_show_sales_volume %i, %i sales capped above %s show as %s',
  (isShown, virtual_sales, cappedAbove, text) => {
    const sold = { ...product, goods_detail_is_show_sales_volume: isShown, virtual_sales }
    expect(salesText(sold, '人学习', { cappedAbove })).toBe(text)
  },
)
