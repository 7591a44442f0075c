/*
 * Tests how the answer sheet picks a cell's look, in a running practice and in a finished paper.
 * Each row goes through the real chain: `situation` builds the practice, `legendOf` chooses what
 * the colours mean, and `entryLook` picks the look with the registered question types.
 */
import { expect, it } from 'vitest'
import type { PracticeType } from '@/common/api/question'
import type { QuestionItem } from '@/common/practice/entry'
import { situation, type RunMode } from '../situation.fixture'
import { typeOf } from '../types/questionTypes'
import { entryLook, legendOf, resultSections, type CellLook } from './cells'

// Order of checks matters here: a material is `answered` before its empty input is looked at, and
// a verdict without an answer stays `plain`. A `day` practice ignores `is_correct`, because its
// legend has no verdicts.
it.each<[PracticeType, RunMode, Partial<QuestionItem>, CellLook]>([
  ['chapter', 'practise', { input: ['A'], is_correct: '1' }, 'right'],
  ['course', 'practise', { input: ['A'], is_correct: 0 }, 'wrong'],
  ['chapter', 'practise', { input: ['A'] }, 'answered'],
  ['chapter', 'practise', { is_correct: 1 }, 'plain'],
  ['chapter', 'practise', { type: 5, input: ['泰山'], is_correct: 0 }, 'wrong'],
  ['chapter', 'practise', { type: 4, input: ['先寻找'], is_correct: 0 }, 'answered'],
  ['chapter', 'practise', { type: 6, input: [''] }, 'plain'],
  ['chapter', 'practise', { type: 9, material_id: 3 }, 'answered'],
  ['chapter', 'recite', { has_input: 1 }, 'main'],
  ['chapter', 'exam', { has_input: 1 }, 'plain'],
  ['day', 'practise', { input: ['A'], is_correct: 0 }, 'main'],
  ['practice', 'practise', { input: ['A'] }, 'main'],
])('in %s, %s, the cell of %j is %s', (kind, mode, fields, look) => {
  expect(entryLook({ type: 1, input: [], ...fields }, legendOf(situation(kind, mode)), typeOf)).toBe(look)
})

it('numbers a finished paper’s cells across its sections', () => {
  // `index` counts through the whole paper, so the second section starts at position 1, not 0.
  const child = (index: number, answer_arr: string[]) => ({
    id: index,
    detail: { qmain: { material_id: 0, type: 1 }, answer_arr, is_correct: 0, index },
  })
  const detail = [
    { name: '一', children: [child(0, ['A'])] },
    { name: '二', children: [child(1, [])] },
  ]
  expect(resultSections({ detail }, typeOf)).toEqual([
    { name: '一', cells: [{ position: 0, look: 'wrong' }] },
    { name: '二', cells: [{ position: 1, look: 'plain' }] },
  ])
})
