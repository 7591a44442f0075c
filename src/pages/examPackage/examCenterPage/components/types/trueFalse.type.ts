import { PracticeMode } from '@/common/practice/practiceSettings'
import { has } from '../../../store/kinds'
import type { QuestionType } from '../../../store/questionType'
import Validate from './Validate.vue'

export default [
  {
    code: 3,
    label: '判断题',
    widget: Validate,
    isJudged: true,
    isOneTap: true,
    // Read the general mode, even if this kind of practice has its own mode.
    locksWhenComplete: (situation) =>
      has(situation, 'locksTrueFalse') && situation.sessionInfo.practicemode === PracticeMode.practise,
    statistics: 'comparison',
    keyText: (key) => (key === 't' ? '(T)正确' : '(F)错误'),
    hasAiAnalysis: true,
  },
] satisfies QuestionType[]
