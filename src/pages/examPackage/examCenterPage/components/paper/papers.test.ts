/*
 * Checks how a paper's sections become one list of questions, and how its minutes become seconds.
 */
import { expect, it } from 'vitest'
import { layOut, timeOf } from './papers'

it('numbers a paper’s questions across its sections', () => {
  const section = (name: string, ...ids: number[]) => ({
    name,
    score: 1,
    children: ids.map((question_id) => ({ question_id, score: 1, material_id: question_id === 13 ? '5' : 0 })),
  })
  // Positions run on across sections: two questions come before the third section, so its only one
  // gets 2. The string '5' becomes a number.
  expect(layOut([section('一', 11, 12), section('二'), section('三', 13)])).toEqual({
    questions: [
      { id: 11, material_id: 0 },
      { id: 12, material_id: 0 },
      { id: 13, material_id: 5 },
    ],
    practicedata: [
      { name: '一', positions: [0, 1] },
      { name: '二', positions: [] },
      { name: '三', positions: [2] },
    ],
  })
})

// 75 of 60 seconds used would leave -15, which is held at 0, and the limit stays.
it.each([
  ['1.5', undefined, true, 90],
  [1, '10', true, 50],
  [1, 75, true, 0],
  ['0', undefined, false, 0],
  [0, 75, false, 0],
])('a paper of %j minutes, %j seconds used, has a limit: %s, %i seconds left', (minutes, used, isExam, test_time) => {
  expect(timeOf(minutes, used)).toEqual({ isExam, test_time })
})
