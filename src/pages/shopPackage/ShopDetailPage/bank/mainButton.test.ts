/*
 * Checks the main button's text and tap target across ownership, sign-in and device. `toEqual`
 * treats a missing `to` like `undefined`, so the refused iPhone row passes with only a text.
 */
import { expect, it } from 'vitest'
import { mainButton } from './mainButton'

const specs = [{ id: 1, name: '一年', sale_price: 0 }]
const devices = {
  Android: { isIos: false, isIosPay: false },
  iPhone: { isIos: true, isIosPay: false },
  'iPhone with payment': { isIos: true, isIosPay: true },
}

// The signed-out iPhone still gets `buy`, since the iOS check applies only after sign-in. A
// `power` of '0' counts as not owned.
it.each([
  [1, false, 'Android', '立即抢购', 'buy'],
  [0, false, 'iPhone', '立即抢购', 'buy'],
  ['0', true, 'Android', '立即抢购', 'buy'],
  [0, true, 'iPhone', 'IOS支付暂不可用', undefined],
  [0, true, 'iPhone with payment', '立即抢购', 'buy'],
  [1, true, 'iPhone', '去学习', 'study'],
  [2, true, 'Android', '去学习', 'study'],
] as const)('power %j, signed in %s, on an %s: %s', (power, isLogin, device, text, to) => {
  expect(mainButton({ power, specs }, isLogin, devices[device])).toEqual({ text, to })
})

it('does not sell a bank without durations', () => {
  expect(mainButton({ power: 0, specs: [] }, true, devices.Android).to).toBeUndefined()
})
