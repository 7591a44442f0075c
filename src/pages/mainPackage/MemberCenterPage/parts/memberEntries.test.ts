import { expect, it } from 'vitest'
import { commonEntries } from './memberEntries'

const none = { isShop: false, canBook: false, hasLevels: false, hasPackages: false }

it.each([
  [
    'a shop that offers all',
    { isShop: true, canBook: true, hasLevels: true, hasPackages: true },
    '我要约课 会员中心 会员储值 我的客服 关于我们 意见反馈',
  ],
  ['a shop that only sells', { ...none, isShop: true }, '我的客服 关于我们 意见反馈'],
  [
    'a college with levels and a wallet',
    { isShop: false, canBook: true, hasLevels: true, hasPackages: true },
    '我要约课 关于我们 意见反馈',
  ],
])('%s shows its functions in order', (_, offered, labels) => {
  expect(
    commonEntries(offered)
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels)
})
