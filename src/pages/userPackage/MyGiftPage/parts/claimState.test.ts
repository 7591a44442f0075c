/*
 * Checks the texts for numbers and strings: a claimed gift stays claimed, whatever `can_receive`
 * says.
 */
import { expect, it } from 'vitest'
import { claimState } from './claimState'

it.each([
  [1, 0, '未领取'],
  ['0', '0', '超时未领取'],
  [0, 1, '已领取'],
  ['1', '1', '已领取'],
])('can_receive %s, is_receive %s: %s', (can_receive, is_receive, text) => {
  expect(claimState({ can_receive, is_receive })).toBe(text)
})
