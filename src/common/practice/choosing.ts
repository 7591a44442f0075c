import type { Answer } from '@/common/api/question'
import type { QuestionItem, SessionMode } from './entry'

/** The answer that the user has just changed, with its state. */
export type Written = Required<Pick<QuestionItem, 'input' | 'state'>>

export const chooseOne = (key: string): Written => ({ input: [key], state: 'COMPLETE' })

/** The keys are in the order in which the user chose them. They may choose more, so the question isn't complete yet. */
export const chooseAmong = (input: Answer, key: string): Written => ({
  input: input.includes(key) ? input.filter((each) => each !== key) : [...input, key],
  state: 'DOING',
})

export type OptionLook = 'plain' | 'chosen' | 'right' | 'wrong'

/** Shows right or wrong only when the user recites or reviews, and only on the options that they chose. */
export function optionLook(
  key: string,
  { input, answer, state }: Pick<QuestionItem, 'input' | 'answer' | 'state'>,
  mode: SessionMode,
): OptionLook {
  if (!input.includes(key)) return 'plain'
  if (state !== 'COMPLETE' || mode !== 'BEITI_MODE') return 'chosen'
  return answer?.includes(key) ? 'right' : 'wrong'
}
