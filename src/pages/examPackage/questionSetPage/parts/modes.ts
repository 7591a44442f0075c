import { PracticeMode, TrainingMode } from '@/common/practice/practiceSettings'

const exam = { label: '考试模式', icon: 'todo-list-o' }
const recite = { label: '背题模式', icon: 'eye-o' }

export const practiceModes = [
  { ...exam, value: PracticeMode.exam },
  { ...recite, value: PracticeMode.recite },
  { label: '练题模式', icon: 'edit', value: PracticeMode.practise },
]

export const trainingModes = [
  { ...exam, value: TrainingMode.exam },
  { ...recite, value: TrainingMode.recite },
]
