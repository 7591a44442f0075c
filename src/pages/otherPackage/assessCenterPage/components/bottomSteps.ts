/*
 * Picks the buttons by the first check that matches, so the state of the hand-in outranks the
 * mode, and END_MODE outranks the question.
 */
import type { QuestionItem } from '@/common/practice/entry'
import type { AssessState } from './assessState'

export type Step = 'back' | 'next' | 'complete' | 'handIn' | 'leave' | 'report'

type TestProgress = Pick<AssessState, 'mode' | 'handInState' | 'current' | 'count'>

/** The buttons below a question, from left to right. */
export function stepsAt(
  { state, type }: Pick<QuestionItem, 'state' | 'type'>,
  { mode, handInState, current, count }: TestProgress,
): Step[] {
  if (handInState === 'done') return ['report']
  if (handInState === 'underWay') return []
  if (mode === 'END_MODE') return ['handIn']
  // This comes before the position check, so `complete` also shows on the last question.
  if (state === 'DOING' && type === 2) return ['complete']
  if (current < count - 1) return current > 0 ? ['back', 'next'] : ['next']
  return [mode === 'BEITI_MODE' ? 'leave' : 'handIn']
}
