import { checkYesOrNo, hasAnswer, type QuestionItem } from '@/common/practice/entry'
import type { QuestionType } from '../../../store/questionType'

/** How a list of keys reads, in the words of its type where that has some. */
export const keysText = (keys: QuestionItem['input'] = [], type?: QuestionType) =>
  keys.map((key) => type?.keyText?.(String(key)) ?? key).join(',')

/** The user's answer as the statistics show it. One that a resume has brought counts, whatever its state. */
export function ownAnswer(question: Pick<QuestionItem, 'state' | 'input' | 'answer'>, type?: QuestionType) {
  if (hasAnswer(question.input)) return { text: keysText(question.input, type), isRight: checkYesOrNo(question) }
  return { text: question.state === 'NOTHING' ? '未作答' : '', isRight: false }
}
