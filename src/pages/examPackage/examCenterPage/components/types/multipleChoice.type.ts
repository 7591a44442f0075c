/*
 * Registers types 2 and 8, which differ only in code, label and statistics.
 */
import { practisesWith } from '../../../store/kinds'
import type { QuestionType } from '../../../store/questionType'
import MultipleSelect from './MultipleSelect.vue'

const multiple: QuestionType = {
  code: 2,
  label: '多选题',
  widget: MultipleSelect,
  isJudged: true,
  locksWhenComplete: (situation) => practisesWith(situation, 'locksChoices'),
  // In a group there is no confirm button, even in a kind that has one elsewhere.
  needsConfirming: (situation, isInGroup) => !isInGroup && practisesWith(situation, 'confirmsAnswers'),
  statistics: 'comparison',
  hasAiAnalysis: true,
}

export default [
  multiple,
  { ...multiple, code: 8, label: '不定项选择题', statistics: 'answer' },
] satisfies QuestionType[]
