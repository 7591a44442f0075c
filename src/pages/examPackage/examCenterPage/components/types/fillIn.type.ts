/*
 * Registers type 5, whose texts are filled in by hand but still judged right or wrong.
 */
import { has, practisesWith } from '../../../store/kinds'
import type { QuestionType } from '../../../store/questionType'
import FillIn from './FillIn.vue'

export default [
  {
    code: 5,
    label: '填空题',
    widget: FillIn,
    isJudged: true,
    locksWhenComplete: (situation) => has(situation, 'locksBlanks'),
    // In a group a different flag decides, so `packquestion` confirms blanks there but not
    // outside.
    needsConfirming: (situation, isInGroup) =>
      practisesWith(situation, isInGroup ? 'confirmsBlanksInGroups' : 'confirmsAnswers'),
    statistics: 'answer',
  },
] satisfies QuestionType[]
