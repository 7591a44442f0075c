import { PracticeMode } from '@/common/practice/practiceSettings'
import { isOne } from '@/common/utils/loose'
import { chosenMode, has, type Situation, type Trait } from '../../../store/kinds'
import type { PracticeFacts } from '../../../store/practiceState'

type Practice = Situation & Pick<PracticeFacts, 'aiopen'>

/** Whether the user can send written answers to the AI in this practice. */
export const allowsAi = (practice: Practice) => isOne(practice.aiopen) && !has(practice, 'paper')

const traits = {
  blanks: { learning: 'explainsBlanks', recited: 'explainsRecitedBlanks' },
  text: { learning: 'gradesTexts', recited: 'gradesRecitedTexts' },
} satisfies Record<string, Record<string, Trait>>

/** Whether this kind of written answer has a button for the AI. */
export function offersAi(practice: Practice, answer: keyof typeof traits) {
  if (!allowsAi(practice)) return false
  const { learning, recited } = traits[answer]
  if (has(practice, learning)) return chosenMode(practice) !== PracticeMode.exam
  return has(practice, recited) && practice.mode === 'BEITI_MODE'
}
