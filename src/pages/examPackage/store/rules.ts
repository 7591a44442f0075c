import { hasAnswer, isGroup, type QuestionItem } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { has, type Situation } from './kinds'
import type { QuestionType } from './questionType'

type Question = Pick<QuestionItem, 'state' | 'input'> & Partial<QuestionItem>

export const isAnswering = ({ mode }: Situation) => mode === 'LIANTIM_MODE'

/** Whether a question takes no input. */
export function isLocked({ state }: Question, type: QuestionType | undefined, situation: Situation) {
  if (!isAnswering(situation) || !type) return true
  return state === 'COMPLETE' && (situation.isReview || type.locksWhenComplete(situation))
}

/** Whether a question still waits for "提交本题并查看解析". */
export const awaitsConfirming = (
  { state }: Question,
  type: QuestionType | undefined,
  situation: Situation,
  isInGroup: boolean,
) => isAnswering(situation) && state !== 'COMPLETE' && !!type?.needsConfirming?.(situation, isInGroup)

/** Whether a question leaves nothing to answer. One that was never shown has a say only by a resumed answer. */
export function isFinished(question: Question, type: QuestionType | undefined, situation: Situation) {
  if (hasAnswer(question.input)) return true
  if (!question.state || question.materials?.length) return false
  // a material that brings no questions
  if (isGroup(question) || question.material_id) return !has(situation, 'paper') || !type
  return isLocked(question, type, situation)
}

/** What a question's request says besides its id. The user's answer comes along only with the practice's id. */
export function detailFields(situation: Situation, isOver: boolean, practice_id: QuestionItem['id']) {
  const isPractising = situation.sessionInfo.practicemode === PracticeMode.practise
  const view = isPractising || situation.mode === 'BEITI_MODE' ? 'view' : ''
  return {
    practice_id: isOver || isPractising ? practice_id : 0,
    mode: has(situation, 'opensOwnQuestions') ? situation.practice_type! : view,
  }
}
