import type { QuestionItem } from '@/common/practice/entry'
import type { AssessState } from './assessState'

export type Step = 'back' | 'next' | 'settle' | 'handIn' | 'leave' | 'report'

type Standing = Pick<AssessState, 'mode' | 'handing' | 'current' | 'count'>

/** The buttons below a question, from left to right. */
export function stepsAt(
  { state, type }: Pick<QuestionItem, 'state' | 'type'>,
  { mode, handing, current, count }: Standing,
): Step[] {
  if (handing === 'done') return ['report']
  if (handing === 'underWay') return []
  if (mode === 'END_MODE') return ['handIn']
  if (state === 'DOING' && type === 2) return ['settle']
  if (current < count - 1) return current > 0 ? ['back', 'next'] : ['next']
  return [mode === 'BEITI_MODE' ? 'leave' : 'handIn']
}
