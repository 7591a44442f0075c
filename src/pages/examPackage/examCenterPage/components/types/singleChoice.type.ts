/*
 * Registers type 1, which one tap answers. It therefore has no confirm rule, and a completed
 * answer locks where `locksChoices` applies.
 */
import { practisesWith } from '../../../store/kinds'
import type { QuestionType } from '../../../store/questionType'
import SingleSelect from './SingleSelect.vue'

export default [
  {
    code: 1,
    label: '单选题',
    widget: SingleSelect,
    isJudged: true,
    isOneTap: true,
    locksWhenComplete: (situation) => practisesWith(situation, 'locksChoices'),
    statistics: 'comparison',
    hasAiAnalysis: true,
  },
] satisfies QuestionType[]
