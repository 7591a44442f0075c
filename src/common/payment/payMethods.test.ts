import { expect, it } from 'vitest'
import { defaultPayMethod, needsTopUp, payMethods } from './payMethods'

const both = { wx: 1, ali: '1' }
const none = { wx: 0, ali: '0' }

it.each([
  ['android', true, '50.00', both, 'yue wx ali', 'ali'],
  ['android', true, '50.00', none, 'yue', undefined],
  ['android', true, '0.00', { wx: 1, ali: 0 }, 'wx', 'wx'],
  ['android', false, 50, { wx: 0, ali: 1 }, 'ali', 'ali'],
  ['android', true, 0, undefined, '', undefined],
  ['ios', true, 0, both, 'yue wx ali', 'yue'],
  ['ios', false, 50, { wx: 1, ali: 0 }, 'yue wx', 'wx'],
  ['ios', false, 50, none, 'yue', undefined],
])(
  'on %s, with isBlance %s, the balance %s and the phone payments %o, offers "%s" and chooses %s',
  (os, isBlance, balance, allowed, rows, chosen) => {
    const offer = { isIos: os === 'ios', isBlance, balance, allowed }
    expect(payMethods(offer).join(' ')).toBe(rows)
    expect(defaultPayMethod(offer)).toBe(chosen)
  },
)

it.each([
  ['yue', true, '0.00', true],
  ['yue', true, '0.01', false],
  ['yue', false, 0, false],
  ['wx', true, 0, false],
] as const)('%s, on iOS: %s, with the balance %s, needs a top-up: %s', (method, isIos, balance, needed) => {
  expect(needsTopUp(method, { isIos, balance })).toBe(needed)
})
