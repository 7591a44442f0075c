import { expect, it } from 'vitest'
import type { MemberLevel } from '@/common/api/vipLevel'
import { countPrivileges, firstPrivilege, privilegesOf } from './privileges'

const nothing = { discount: 0, is_free_shipping: 0, integral: 0, exclusive_products: [], products: [], coupons: [] }
const something = [{}]

it.each([
  ['nothing', {}, 0, '', ''],
  ['codes, of which one is unknown', { question_analysis: [10, 3, 9] }, 3, 'ai forget', 'ai'],
  ['the same code twice', { question_analysis: ['4', '4'] }, 2, 'wrong wrong', 'wrong'],
  [
    'points, which open first although exclusive goods are shown before them',
    { integral: '100', exclusive_products: something, question_analysis: [1], coupons: something, products: something },
    5,
    'aiexplain exclusive integral coupons products',
    'integral',
  ],
  ['prices', { discount: '8.5', is_free_shipping: 1, integral: 5 }, 3, 'discount shipping integral', 'discount'],
])('a level that gives %s', (_, gives, count, shown, first) => {
  const level = { ...nothing, ...gives } as unknown as MemberLevel
  expect(countPrivileges(level)).toBe(count)
  expect(
    privilegesOf(level)
      .map(({ levelval }) => levelval)
      .join(' '),
  ).toBe(shown)
  expect(firstPrivilege(level)).toBe(first)
})
