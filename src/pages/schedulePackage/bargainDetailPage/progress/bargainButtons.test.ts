/*
 * Checks which buttons an owner or a friend gets, and in which order.
 */
import { expect, it } from 'vitest'
import { bargainButtons } from './bargainButtons'

const own = { is_my: '1', is_haggle: 0, haggle_rate: 60, order: { id: 1, status: 0 } }
const friends = { ...own, is_my: 0 }
const paid = { id: 1, status: '1' }

// The paid row also has a rate of 100, which proves that payment is tested before the lowest
// price.
it.each([
  ['the user’s own, not at the lowest price yet', own, ['当前价购买 pay', '邀请帮砍 invite']],
  ['the user’s own, at the lowest price', { ...own, haggle_rate: '100' }, ['（已砍至最低）立即购买 pay']],
  ['the user’s own, paid', { ...own, haggle_rate: 100, order: paid }, ['当前价购买', '邀请帮砍']],
  ['a friend’s', friends, ['帮Ta砍一刀 cut', '我也要砍价拿 start']],
  ['a friend’s, already cut by the user', { ...friends, is_haggle: '1' }, ['已砍过此商品', '我也要砍价拿 start']],
])('the buttons of a bargain: %s', (_, bargain, buttons) => {
  // A button without `act` is disabled and appears as its text alone. `isSecondary` isn't
  // compared.
  expect(bargainButtons(bargain).map(({ text, act }) => (act ? `${text} ${act}` : text))).toEqual(buttons)
})
