import type { Outcome, PracticeResult } from '@/common/api/question'
import { hasAnswer } from '@/common/practice/entry'
import { isOne, isValue } from '@/common/utils/loose'
import type { Cell, CellLook } from '../sheet/cells'

/** An exam can hide its score and its questions in the report. Without a score, the report doesn't show what was right. */

type Result = Pick<PracticeResult, 'exam' | 'score' | 'status' | 'detail'>

const isScored = ({ score }: Result) => Number(score) > -1

/** `hidden` if the exam hides the score. `extra` if there is no score, and the server's text `extra` takes its place. */
export function scoreShown(result: Result) {
  if (isValue(result.exam?.score_show, 0)) return 'hidden'
  return isScored(result) ? 'score' : 'extra'
}

function lookOf({ answer_arr, is_correct }: Outcome): CellLook {
  if (!hasAnswer(answer_arr)) return 'plain'
  return isOne(is_correct) ? 'main' : 'sub'
}

/** A cell for each question, or undefined if the exam hides its questions. */
export function reportCells(result: Result): Cell[] | undefined {
  const topic_show = result.exam?.topic_show
  if (!isOne(topic_show) && !(isValue(topic_show, 2) && isValue(result.status, 3))) return undefined
  const outcomes = (result.detail ?? []) as Outcome[]
  return outcomes.map((outcome, position) => ({ position, look: isScored(result) ? lookOf(outcome) : 'plain' }))
}
