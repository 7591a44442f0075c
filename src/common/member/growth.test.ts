import { expect, it } from 'vitest'
import type { MemberLevel } from '@/common/api/vipLevel'
import { growthTo } from './growth'

it.each([
  [800, 0, 300, 37.5, '还需500成长值解锁', '300/800'],
  ['800', 0, '900', 100, '900/800成长值', '800/800'],
  [800, 1, 300, 100, '300/800成长值', '300/800'],
  [0, 0, undefined, 100, '0/0成长值', '0/0'],
  [2000, 0, undefined, 0, '还需2000成长值解锁', '0/2000'],
])('a level at %s, held %s, with a growth of %s', (growth_value, open, exp, percent, words, score) => {
  const level = { growth_value, user_info: { open } } as MemberLevel
  expect(growthTo(level, exp)).toMatchObject({ percent, words, score })
})
