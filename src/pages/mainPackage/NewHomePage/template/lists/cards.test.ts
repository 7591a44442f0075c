/*
 * Checks the texts on course and goods cards in the different layouts. Both tests join the visible
 * parts into one string, so a case also fixes their order and shows which parts a layout leaves
 * out.
 */
import { expect, it } from 'vitest'
import type { ProductSummary } from '@/common/api/records'
import { courseCard } from './courseCard'
import { goodsFoot } from './goodsCard'
import type { Layout } from './listStyle'

/**
 * Sales of 1000 are above what the cards spell out, so the cases expect "999+".
 */
const product = (product_type: number) =>
  ({
    product_type,
    product_type_name: '直播',
    max_users: 12,
    extra: '周末班',
    is_gift: 1,
    virtual_sales: 1000,
    sale_price: '29.90',
  }) as ProductSummary

it.each<[Layout, string, string]>([
  ['large', '6', '直播 赠 999+人学习'],
  ['columns', '5', '1V12 周末班 赠 999+人学习'],
  ['three', '4', '1V12 999+'],
  ['sideways', '4', '1V12 999+人'],
  ['tabs', '4', '1V12 周末班 赠 999+人学习'],
  ['tabs', '5', '1V12 赠 999+人学习'],
])('layout %s: a live course in a course widget of kind %s shows "%s"', (layout, kind, text) => {
  // The product is always of type 6, while the widget's kind varies: the extra text depends on the
  // widget, not on the product.
  const { cornerTag, extra, tags, count } = courseCard(product(6), layout, kind)
  expect([cornerTag, extra, ...tags.map((tag) => tag.text), count].filter(Boolean).join(' ')).toBe(text)
})

it.each<[Layout, number, string]>([
  ['large', 1, '29.90 销量999+'],
  ['columns', 2, '销量999+'],
  ['three', 1, '999+ 29.90'],
  ['rows', 2, '29.90 销量：999+'],
  ['tabs', 1, '销量：999+ 29.90'],
  ['tabs', 2, '999+人学习'],
])('layout %s: on an iPhone without payment, goods of type %s end with "%s"', (layout, kind, text) => {
  const { count, price, priceFirst } = goodsFoot(product(kind), layout, { isIos: true, isIosPay: false, isShop: true })
  // A hidden price joins as an empty string, and trimming removes the space it leaves.
  expect((priceFirst ? [price?.amount, count] : [count, price?.amount]).join(' ').trim()).toBe(text)
})
