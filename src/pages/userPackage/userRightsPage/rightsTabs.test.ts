import { expect, it } from 'vitest'
import type { MemberLevel } from '@/common/api/vipLevel'
import { rightsBelow, rightsTabs, tabNamed } from './rightsTabs'

const level = {
  coupons: [{ num: 2 }],
  products: [1, '3', 5, '5', 6, 8, 9].map((product_type) => ({ product_type })),
} as MemberLevel

it.each([
  [4, '优惠券', []],
  ['5', '课程', [1, '3', 9]],
  [6, '直播课', [6]],
  ['51', '题库', [5, '5']],
  [8, '题集', [8]],
  [7, '优惠券', []],
  [undefined, '优惠券', []],
])('a link with the code %s opens the tab %s with gifts of the types %o', (code, name, kinds) => {
  const place = tabNamed(code)
  const { coupons, gifts } = rightsBelow(place, level)
  expect(rightsTabs[place]!.name).toBe(name)
  expect(gifts.map(({ product_type }) => product_type)).toEqual(kinds)
  expect(coupons).toHaveLength(kinds.length ? 0 : 1)
})
