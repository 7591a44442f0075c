import { expect, it } from 'vitest'
import { lockOf } from './lock'

it.each([
  [1, 0, undefined],
  [4, 1, undefined],
  [2, 2, undefined],
  ['2', '0', { method: 'membership', label: '开通会员查看全部' }],
  [5, 0, { method: 'purchase' }],
])('show_type %j with open_show %j has the lock %j', (show_type, open_show, lock) => {
  expect(lockOf({ show_type, open_show })).toEqual(lock)
})
