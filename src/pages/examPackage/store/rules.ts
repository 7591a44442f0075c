import { hasAnswer, isGroup, isUnanswerable, type QuestionItem } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { has, type Situation } from './kinds'
import type { QuestionType } from './questionType'

type Question = Pick<QuestionItem, 'state' | 'input'> & Partial<QuestionItem>

export const isAnswering = ({ mode }: Situation) => mode === 'LIANTIM_MODE'

/** Whether the user can't change the answer. */
export function isLocked({ state }: Question, type: QuestionType | undefined, situation: Situation) {
  if (!isAnswering(situation) || !type) return true
  return state === 'COMPLETE' && (situation.isReview || type.locksWhenComplete(situation))
}

/** Whether the user must still confirm the answer with "提交本题并查看解析". */
export const awaitsConfirming = ({ state, group }: Question, type: QuestionType | undefined, situation: Situation) =>
  isAnswering(situation) && state !== 'COMPLETE' && !!type?.needsConfirming?.(situation, !!group)

/**
 * Whether the user had confirmed an answer that came from the server, which doesn't know. An answer with a confirm button is only
 * sent once it is confirmed. But a swipe sends any other answer, even half a text, and within a material group it sends all.
 */
export function wasConfirmed({ input, group }: Question, type: QuestionType | undefined, situation: Situation) {
  if (situation.isReview) return true
  return hasAnswer(input) && !!type && (!!type.isOneTap || (!group && !!type.needsConfirming?.(situation, false)))
}

/**
 * Whether nothing is left to answer. A question that was never shown is finished if the user had answered it before they came back
 * to the practice.
 */
export function isFinished(question: Question, type: QuestionType | undefined, situation: Situation) {
  if (hasAnswer(question.input) || isUnanswerable(question)) return true
  if (!question.state || question.materials?.length) return false
  // A material without questions.
  if (isGroup(question) || question.material_id) return !has(situation, 'paper') || !type
  return isLocked(question, type, situation)
}

/** The request for a question, besides its id. The server returns the user's answer only if it gets the practice's id. */
export function detailFields(situation: Situation, practice_id: QuestionItem['id']) {
  const isPractising = situation.sessionInfo.practicemode === PracticeMode.practise
  const view = isPractising || situation.mode === 'BEITI_MODE' ? 'view' : ''
  return { practice_id, mode: has(situation, 'opensOwnQuestions') ? situation.practice_type! : view }
}
