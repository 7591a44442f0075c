import { expect, it } from 'vitest'
import type { QuestionRecord } from '@/common/api/question'
import { bareEntry, checkYesOrNo, completeEntry } from './entry'

const record = (id: number, more?: Partial<QuestionRecord>): QuestionRecord => ({
  ...{ id, type: 2, question: '题', options: [], answer: ['A'], analyze: '', right_rate: -1, answer_count: 0 },
  ...more,
})
const group = (children: QuestionRecord[], analyze_power = 1) => record(9, { type: '9', children, analyze_power })

it('keeps an unfinished answer when the question loads again, but updates the rights', () => {
  const entry = completeEntry(bareEntry({ id: '9' }), group([record(91), record(92)], 0))
  Object.assign(entry.materials[0]!, { input: ['B'], state: 'DOING' })

  completeEntry(entry, group([record(91, { user_answer: { answer: [] } }), record(92)]))
  expect(entry.materials[0]).toMatchObject({ input: ['B'], state: 'DOING', analyze_power: 1 })
  expect(entry).toMatchObject({ input: [], state: 'NOTHING' })
})

it('puts earlier answers into a group when it loads, and marks the group as answered', () => {
  const earlier = new Map(['91', '92'].map((id) => [id, bareEntry({ id, input: ['A'] })]))
  const entry = completeEntry(bareEntry({ id: 9 }), group([record(91), record(92)]), { earlier })
  expect(entry.materials.map(({ input }) => input)).toEqual([['A'], ['A']])
  expect(entry).toMatchObject({ input: [1], state: 'COMPLETE' })
})

it.each([
  ['confirmed', { answer: ['B'] }, {}, true, { input: ['B'], state: 'COMPLETE' }],
  ['not confirmed', { answer: ['B'] }, {}, false, { input: ['B'], state: 'DOING' }],
  ['emptied on this phone', { answer: ['B'] }, { earlierState: 'DOING' }, true, { input: [], state: 'DOING' }],
  ['never given', null, {}, true, { input: [], state: 'NOTHING' }],
] as const)('an answer that was %s comes back as such', (_, user_answer, seed, wasConfirmed, expected) => {
  const held = user_answer && { answer: [...user_answer.answer] }
  const entry = completeEntry(bareEntry({ id: 1, ...seed }), record(1, { user_answer: held }), {
    wasConfirmed: () => wasConfirmed,
  })
  expect(entry).toMatchObject(expected)
})

it.each([
  [['B', 'A'], true],
  [['A'], false],
  [['A', 'C'], false],
  [['A', 'B', 'C'], false],
])('if A and B are right, the answer %j is right: %s', (input, isRight) => {
  expect(checkYesOrNo({ input, answer: ['A', 'B'] })).toBe(isRight)
})
