/*
 * Registers the written types 4, 6 and 7, which share one widget and one set of rules and get no
 * verdict.
 */
import { has, practisesWith } from '../../../store/kinds'
import type { QuestionType } from '../../../store/questionType'
import Easy from './Easy.vue'

const freeText: Omit<QuestionType, 'code' | 'label'> = {
  widget: Easy,
  isJudged: false,
  // Negated: these answers lock unless the kind of practice keeps them open.
  locksWhenComplete: (situation) => !has(situation, 'keepsTextsOpen'),
  needsConfirming: (situation, isInGroup) =>
    practisesWith(situation, isInGroup ? 'confirmsTextsInGroups' : 'confirmsAnswers'),
}

export default [
  { ...freeText, code: 4, label: '简答题', statistics: 'answer' },
  { ...freeText, code: 6, label: '写作题' },
  { ...freeText, code: 7, label: '论述题' },
] satisfies QuestionType[]
