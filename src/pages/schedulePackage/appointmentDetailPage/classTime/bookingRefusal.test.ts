/*
 * Checks that the refusal text and the permission to open the order page are decided separately,
 * for signed-in users and visitors.
 */
import { expect, it } from 'vitest'
import { canOpenOrder, refusalFor } from './bookingRefusal'

// With `is_buy` 2 the user is told they have bought, yet the page opens, since only 1 blocks it. A
// pack (`class_type` 2) opens even then.
it.each([
  [{ is_buy: 0, can_buy: 1 }, true, undefined, true],
  [{ is_buy: '0', can_buy: '1' }, true, undefined, true],
  [{ is_buy: 0, can_buy: 0 }, true, '已约满', true],
  [{ is_buy: 1, can_buy: 1 }, true, '已成功购买', false],
  [{ is_buy: 2, can_buy: 0 }, true, '已成功购买', true],
  [{ is_buy: 0, can_buy: 0 }, false, undefined, true],
  [{ is_buy: 1, can_buy: 0 }, false, undefined, false],
  [{ is_buy: 1, can_buy: 0, class_type: 2 }, false, undefined, true],
])('%o, signed in: %s, is refused with %s, and a tap opens the order page: %s', (fields, isLogin, refusal, opens) => {
  const classTime = { class_type: 0, btn_status_str: '已约满', ...fields }
  expect(refusalFor(classTime, isLogin)).toBe(refusal)
  expect(canOpenOrder(classTime)).toBe(opens)
})
