/*
 * Checks the line under the name, the avatar frame and the banner text against the same few
 * levels. The cases differ from one base level only in type or status, so each shows what that one
 * field changes. Type and status appear both as strings and as numbers, since the code must accept
 * either.
 */
import { expect, it } from 'vitest'
import type { UserLevel } from '@/common/api/user'
import { avatarFrame, lineUnderName, memberOffer } from './userLevel'

const level: UserLevel = {
  id: 4,
  level: 'V4',
  level_name: '黄金会员',
  level_type: '2',
  status: '1',
  group_exp: 860,
  next_growth_value: 2000,
  process: 43,
}
const grown = { ...level, level_type: 1 }
const toRenew = { ...level, status: 2 }
/**
 * Status 3 has no entry among the offers, so the banner shows the level's name with no words after
 * it.
 */
const ended = { ...level, status: 3 }
/**
 * An id of 0 counts as no level, just as an undefined level does.
 */
const none = { id: 0 } as UserLevel
const mobile = '13812345678'

it.each([
  ['a grown level', { level: grown, mobile }, { growth: grown }, undefined],
  ['a bought level', { level, mobile }, { phone: '138****5678' }, 'icon_level_header'],
  ['a level to renew', { level: toRenew }, {}, 'icon_level_header2'],
  ['no level', { level: none, mobile: '110' }, { phone: '110' }, undefined],
])('a user with %s has the right line under the name and the right frame', (_, record, line, frame) => {
  expect(lineUnderName({ id: 1, ...record })).toEqual(line)
  expect(avatarFrame({ id: 1, ...record })).toBe(frame)
})

it.each([
  [level, '黄金会员丨已享会员V4专项特权 >'],
  [toRenew, '黄金会员丨续费会员享V4专项特权 >'],
  [ended, '黄金会员'],
  [none, '会员中心丨开通会员立享专项特权 >'],
  [undefined, '会员中心丨开通会员立享专项特权 >'],
])('with the level %o, the banner says: %s', (held, text) => {
  const { title, words } = memberOffer(held)
  expect(title + words).toBe(text)
})
