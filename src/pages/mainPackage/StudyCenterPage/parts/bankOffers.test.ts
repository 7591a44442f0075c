import { expect, it } from 'vitest'
import type { ProductSummary } from '@/common/api/records'
import { offersOf } from './bankOffers'

it.each([
  [1, true, 1],
  [1, false, 0],
  [2, false, 2],
])('with %i member levels, in a shop: %s, shows %i of them', (count, isShop, offered) => {
  const rec_levels = Array.from({ length: count }, (_, id) => ({ id, name: '会员' }))
  expect(offersOf({ rec_levels }, isShop).levels).toHaveLength(offered)
})

it('a shop recommends questions first, then courses, and goods separately. A college recommends nothing', () => {
  const recommend_list = [3, 2, '8', 9, 1, 5].map((product_type) => ({ product_type }) as ProductSummary)
  const types = (products: ProductSummary[]) => products.map(({ product_type }) => product_type)

  const { courses, goods } = offersOf({ recommend_list }, true)
  expect(types(courses)).toEqual(['8', 5, 3, 9])
  expect(types(goods)).toEqual([2, 1])
  expect(offersOf({ recommend_list }, false)).toMatchObject({ courses: [], goods: [] })
})
