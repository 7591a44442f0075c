import { expect, it } from 'vitest'
import { situation } from '../situation.fixture'
import { chapterRules } from './pageRules'

it.each([
  ['exam', 'NOTHING', true],
  ['exam', 'COMPLETE', false],
  ['recite', undefined, true],
  ['practise', 'NOTHING', false],
  ['review', 'NOTHING', false],
] as const)('in a chapter, %s, a swipe onto a question in state %s records: %s', (way, state, records) => {
  expect(chapterRules.recordsOnSwipe(situation('chapter', way), { input: [] }, { state, input: [] })).toBe(records)
})

it.each([
  ['exam', 'DOING', [], false],
  ['exam', 'COMPLETE', ['A'], true],
  ['practise', 'DOING', [], true],
  ['practise', 'NOTHING', [], false],
  ['recite', 'NOTHING', [], true],
] as const)('in a chapter, %s, a last question %s with %j opens the sheet: %s', (way, state, input, opens) => {
  expect(chapterRules.opensSheet(situation('chapter', way), { state, input: [...input] }, 'pull')).toBe(opens)
})
