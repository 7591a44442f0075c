/*
 * Checks what a report reveals, from the exam's two settings, the status and the score.
 */
import { expect, it } from 'vitest'
import { reportCells, scoreShown } from './disclosure'

const outcome = (answer_arr: string[], is_correct: number) => ({
  qmain: { material_id: 0, type: 1 },
  answer_arr,
  is_correct,
})
/**
 * The third outcome has no answer, so its cell is plain and not `sub`, though `is_correct` is 0 as
 * in the second.
 */
const detail = [outcome(['A'], 1), outcome(['B'], 0), outcome([], 0)]

// A `topic_show` of 2 gives cells only with status 3. A score of 0 still counts as a score.
it.each([
  [1, 1, 2, 60, 'score', 'main sub plain'],
  [1, '1', 2, 0, 'score', 'main sub plain'],
  ['0', 1, 2, 60, 'hidden', 'main sub plain'],
  [1, 1, 2, '-1', 'extra', 'plain plain plain'],
  [0, 2, '3', -1, 'hidden', 'plain plain plain'],
  [1, 2, 2, 60, 'score', undefined],
  [1, 0, 3, 60, 'score', undefined],
])(
  'score_show %j, topic_show %j, status %j and a score of %j show %s and the cells %s',
  (score_show, topic_show, status, score, shown, looks) => {
    const result = { exam: { score_show, topic_show }, status, score, detail }
    const cells = reportCells(result)?.map(({ look }) => look)
    expect([scoreShown(result), cells?.join(' ')]).toEqual([shown, looks])
  },
)
