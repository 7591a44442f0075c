/*
 * Checks the text and the verdict that the statistics show for an answer, given as one letter per
 * key.
 */
import { expect, it } from 'vitest'
import { typeOf } from '../types/questionTypes'
import { ownAnswer } from './ownAnswer'

// The input decides before the state does: 'A' counts even in state NOTHING. 'BA' matches the key
// 'AB'.
it.each([
  [3, 'COMPLETE', 't', 't', '(T)正确', true],
  [3, 'COMPLETE', 'f', 't', '(F)错误', false],
  [2, 'DOING', 'BA', 'AB', 'B,A', true],
  [2, 'COMPLETE', 'ABC', 'AB', 'A,B,C', false],
  [1, 'NOTHING', '', 'A', '未作答', false],
  [1, 'NOTHING', 'A', 'A', 'A', true],
  [3, 'COMPLETE', '', 'f', '', false],
] as const)('type %i, %s, answer "%s", key "%s": shows "%s", right: %s', (type, state, given, key, text, isRight) => {
  expect(ownAnswer({ state, input: [...given], answer: [...key] }, typeOf({ type }))).toEqual({ text, isRight })
})
