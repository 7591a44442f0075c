/*
 * Replays taps on the sort bar through `sortAfter`, starting from `firstSort`, and checks the
 * resulting request fields.
 */
import { expect, it } from 'vitest'
import { firstSort, productKeys, sortAfter, type Sort } from './sorting'

// In "价格 销量", the first tap turns desc into asc and the second turns it back, although the key is
// new.
it.each([
  ['价格', 'sort_price', 'asc'],
  ['价格 价格', 'sort_price', 'desc'],
  ['价格 价格 价格', 'sort_price', 'asc'],
  ['价格 销量', 'real_sales', 'desc'],
  ['价格 综合', 'sort', 'desc'],
  ['销量 最新 价格', 'sort_price', 'asc'],
  ['最新', 'create_time', 'desc'],
])('taps on %s sort by %s, %s', (taps, sortType, pricesort) => {
  const keys = taps.split(' ').map((tap) => productKeys.find(({ label }) => label === tap)!)
  expect(keys.reduce<Sort>(sortAfter, firstSort)).toEqual({ sortType, pricesort })
})
