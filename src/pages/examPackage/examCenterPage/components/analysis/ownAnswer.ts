import { checkYesOrNo, hasAnswer, type QuestionItem } from '@/common/practice/entry'
import type { QuestionType } from '../../../store/questionType'

/** The text for a list of answer keys. Some question types show their own text for a key. */
export const keysText = (keys: QuestionItem['input'] = [], type?: QuestionType) =>
  keys.map((key) => type?.keyText?.(String(key)) ?? key).join(',')

/** The user's answer as the statistics show it. An answer from a resumed practice counts whatever the question's `state` is. */
export function ownAnswer(question: Pick<QuestionItem, 'state' | 'input' | 'answer'>, type?: QuestionType) {
  if (hasAnswer(question.input)) return { text: keysText(question.input, type), isRight: checkYesOrNo(question) }
  return { text: question.state === 'NOTHING' ? '未作答' : '', isRight: false }
}
