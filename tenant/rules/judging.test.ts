import { expect, it } from 'vitest'
import type { Question } from '../state/library.ts'
import { isRight, shareOf } from './judging.ts'

const question = (type: number, more: Partial<Question>) => ({ id: 1, type, answer: [], ...more }) as Question

const choice = question(2, { answer: ['A', 'C'] })
const blanks = question(5, { answer: ['澜沧江', '怒江'] })
const written = question(4, { keywords: ['下关风', '上关花', '苍山雪', '洱海月'] })
const group = question(9, { id: 9, children: [choice, { ...written, id: 2 }] })

it.each([
  ['keys in any order', choice, [['C', 'A']], 1, true],
  ['a missing key', choice, [['A']], 0, false],
  ['an extra key', choice, [['A', 'B', 'C']], 0, false],
  ['blanks with spaces around', blanks, [[' 澜沧江', '怒江 ']], 1, true],
  ['blanks swapped', blanks, [['怒江', '澜沧江']], 0, false],
  ['a missing blank', blanks, [['澜沧江']], 0, false],
  ['most keywords', written, [['有下关风、苍山雪和洱海月']], 0.75, true],
  ['one keyword several times', written, [['下关风下关风下关风']], 0.25, false],
  ['a group without a wrong part', group, [['A', 'C'], ['下关风上关花苍山雪']], 0.875, true],
  ['a group with a wrong part', group, [['A', 'C'], ['下关风']], 0.625, false],
])('judges %s', (_, asked, given, share, right) => {
  const answers = new Map(given.map((answer, index) => [index + 1, answer]))
  expect([shareOf(asked, answers), isRight(asked, answers)]).toEqual([share, right])
})
