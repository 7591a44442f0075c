import { family, type Untyped } from './endpoint'

export interface QuestionCollectPaths {
  '/QuestionCollect/my': Untyped
  '/QuestionCollect/chapters': Untyped
}

const endpoint = family<QuestionCollectPaths>()

export const apiQuestionCollectMy = endpoint('/QuestionCollect/my')
export const apiQuestionCollectChapters = endpoint('/QuestionCollect/chapters')
