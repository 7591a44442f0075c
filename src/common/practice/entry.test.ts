import { expect, it } from 'vitest'
import type { Answer, QuestionRecord } from '@/common/api/question'
import { bareEntry, checkYesOrNo, completeEntry, type AnswerState } from './entry'

const record = (id: number, more?: Partial<QuestionRecord>): QuestionRecord => ({
  ...{ id, type: 2, question: '题', options: [{ id: 1, k: 'A', c: '对' }], answer: ['A'], analyze: '' },
  ...{ right_rate: -1, answer_count: 0 },
  ...more,
})
const group = (children: QuestionRecord[], analyze_power = 1) => record(9, { type: '9', children, analyze_power })

it('keeps an unsent answer when the question loads again, but updates the rights', () => {
  const entry = completeEntry(bareEntry({ id: '9' }), group([record(91), record(92)], 0))
  Object.assign(entry.materials[0]!, { input: ['B'], state: 'DOING' })

  const again = group([record(91, { user_answer: { answer: [] } }), record(92)])
  completeEntry(entry, again, { keepIfNewer: ({ id }) => id === 91 })
  expect(entry.materials[0]).toMatchObject({ input: ['B'], state: 'DOING', analyze_power: 1 })
  expect(entry).toMatchObject({ input: [], state: 'NOTHING' })
})

it('puts earlier answers into a group when it loads, and marks the group as answered', () => {
  const earlier = new Map(['91', '92'].map((id) => [id, bareEntry({ id, input: ['A'] })]))
  const entry = completeEntry(bareEntry({ id: 9 }), group([record(91), record(92)]), {
    earlier,
    keepIfNewer: () => true,
  })
  expect(entry.materials.map(({ input }) => input)).toEqual([['A'], ['A']])
  expect(entry).toMatchObject({ input: [1], state: 'COMPLETE' })
})

it.each([[[]], [''], [null], [undefined]])('a group is answered although a question has the options %j', (options) => {
  const children = [record(91, { user_answer: { answer: ['A'] } }), record(92, { options: options as never })]
  expect(completeEntry(bareEntry({ id: 9 }), group(children)).state).toBe('COMPLETE')
})

it.each<[string, Answer, AnswerState?, Answer?, AnswerState?, Answer?]>([
  ['takes over the answer from the server', [], undefined, ['B'], 'COMPLETE', ['B']],
  ['finds no answer on the server', [], undefined, undefined, 'NOTHING', []],
  ['replaces an old answer', ['B'], 'DOING', ['C'], 'COMPLETE', ['C']],
  ['drops an answer that was deleted elsewhere', ['B'], 'COMPLETE', undefined, 'NOTHING', []],
  ['keeps the state of an answer that the user must still confirm', ['B'], 'DOING', ['B'], 'DOING', ['B']],
  ['keeps the state of a question that was completed without an answer', [], 'COMPLETE', undefined, 'COMPLETE', []],
])('a question that loads %s (phone: %j, %s; server: %j)', (_, input, was, held, state, result) => {
  const loaded = record(1, { user_answer: held && { answer: held } })
  for (const seed of [{ state: was }, { earlierState: was }]) {
    const entry = completeEntry(bareEntry({ id: 1, input, ...seed }), loaded)
    expect(entry).toMatchObject({ state, input: result })
  }
})

it('an answer that was given on another device counts as unconfirmed if it may be half a text', () => {
  const loaded = record(1, { user_answer: { answer: ['先'] } })
  expect(completeEntry(bareEntry({ id: 1 }), loaded, { wasConfirmed: () => false }).state).toBe('DOING')
})

it.each([
  [['B', 'A'], true],
  [['A'], false],
  [['A', 'C'], false],
  [['A', 'B', 'C'], false],
])('if A and B are right, the answer %j is right: %s', (input, isRight) => {
  expect(checkYesOrNo({ input, answer: ['A', 'B'] })).toBe(isRight)
})
