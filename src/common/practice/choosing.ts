import type { Answer } from '@/common/api/question'
import type { QuestionItem, SessionMode } from './entry'

/** An answer as the user has just made it. */
export type Written = Required<Pick<QuestionItem, 'input' | 'state'>>

export const chooseOne = (key: string): Written => ({ input: [key], state: 'COMPLETE' })

/** Keys stand in the order of their choosing. More may follow, so the question stays open. */
export const chooseAmong = (input: Answer, key: string): Written => ({
  input: input.includes(key) ? input.filter((each) => each !== key) : [...input, key],
  state: 'DOING',
})

export type OptionLook = 'plain' | 'chosen' | 'right' | 'wrong'

/** No verdict while the user answers, and none on an option that he has left alone, be it the right one. */
export function optionLook(
  key: string,
  { input, answer, state }: Pick<QuestionItem, 'input' | 'answer' | 'state'>,
  mode: SessionMode,
): OptionLook {
  if (!input.includes(key)) return 'plain'
  if (state !== 'COMPLETE' || mode === 'LIANTIM_MODE') return 'chosen'
  return answer?.includes(key) ? 'right' : 'wrong'
}
