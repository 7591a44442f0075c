import { expect, it } from 'vitest'
import { needsAddress } from './needsAddress'

it.each([
  ['cart goods', '1', false, 0, true],
  ['goods without delivery', 2, false, 1, false],
  ['goods on an iPhone', 2, true, '1', true],
  ['a course', '3', false, 1, false],
  ['a course on an iPhone', '3', true, 1, true],
  ['a course on an iPhone, where it needs none', '3', true, 0, false],
  ['no kind in the link', undefined, false, 1, false],
])('%s: an address is needed: %s', (_, product_type, isIos, ios_need_address, needed) => {
  expect(needsAddress(product_type, { isIos, systemInfos: { ios_need_address } })).toBe(needed)
})
